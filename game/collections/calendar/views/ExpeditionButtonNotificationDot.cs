using Moonforge.Hud;

namespace Moonforge.Collections;

/// <summary>Tells that a gift waits in the calendar, or a new week.</summary>
public sealed class ExpeditionButtonNotificationDot : BaseNotificationDot
{
    protected override float GetRefreshInterval() => 1;

    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        shouldShowRedDotResult = ExpeditionManager.instance.GetCurrentCourse() is { } course && (course.HasGift() || course.IsOver());
        yield break;
    }
}
