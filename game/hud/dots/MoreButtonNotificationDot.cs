using Moonforge.LiveOps;
using Moonforge.Platform;

namespace Moonforge.Hud;

/// <summary>Tells that mail waits behind the menu, or a gift for signing in.</summary>
public sealed class MoreButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = (InboxManager.instance is { initialized: true } inbox && inbox.HasUnclaimedInboxItems())
            || (PivoraManager.instance is { initialized: true } publisher && publisher.ShouldShowLoginBonusRedDot());
        yield return Wait.NextFrame;
    }
}
