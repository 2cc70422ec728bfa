using Moonforge.Hud;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>Tells that a district owes its chest.</summary>
public sealed class MapButtonNotificationDot : BaseNotificationDot
{
    protected override float GetRefreshInterval() => 1;

    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        var prestige = PrestigeManager.instance;
        shouldShowRedDotResult = prestige.config?.mapConfigs?.Take(prestige.GetDistrictIndex())
            .Any(district => district.rewards != null && !UserManager.instance.GetFlag(district.claimedFlag)) == true;
        yield break;
    }
}
