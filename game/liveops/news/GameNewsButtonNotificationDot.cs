using Moonforge.Hud;

namespace Moonforge.LiveOps;

/// <summary>Marks the way to the paper while its newest story is unread.</summary>
public sealed class GameNewsButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        if (GameNewsManager.instance.initialized)
            shouldShowRedDotResult = GameNewsManager.instance.HasUnseenArticles();
        yield return Wait.NextFrame;
    }

    protected override void OnEnabled() => ForceRefreshOnNextUpdate();
}
