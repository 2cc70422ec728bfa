using Moonforge.Hud;

namespace Moonforge.LiveOps;

/// <summary>Marks the way to the mail while something waits there.</summary>
public sealed class InboxButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        if (InboxManager.instance.initialized)
            shouldShowRedDotResult = InboxManager.instance.HasUnclaimedInboxItems();
        yield return Wait.NextFrame;
    }
}
