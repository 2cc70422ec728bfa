using Moonforge.Hud;

namespace Moonforge.Collections;

/// <summary>Tells that a gift waits in the calendar.</summary>
public sealed class ExpeditionButtonNotificationDot : BaseNotificationDot
{
    protected override float GetRefreshInterval() => 1;

    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = ExpeditionManager.instance.GetCurrentCourse()?.HasGift() == true;
        yield break;
    }
}
