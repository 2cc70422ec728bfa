using Moonforge.Hud;

namespace Moonforge.Platform;

/// <summary>Marks the way to the account while a guest misses what signing in brings.</summary>
public sealed class PivoraButtonNotificationDot : BaseNotificationDot
{
    protected override void OnCreated() => PivoraManager.GameAuthChangedListeners += ForceRefreshOnNextUpdate;

    protected override void OnDestroyed() => PivoraManager.GameAuthChangedListeners -= ForceRefreshOnNextUpdate;

    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = PivoraManager.instance is { initialized: true } publisher && publisher.ShouldShowLoginBonusRedDot();
        yield break;
    }
}
