using Moonforge.Rules;

namespace Moonforge.Platform;

/// <summary>When the game may remind the player of itself. Times are seconds.</summary>
public class NotificationsConfig
{
    public int automationLocalNotificationTime;

    public List<string>? cooldownNotificationShopCategoryNames;

    public int minimumAdBonusNotificationTime;

    public int minimumShopCooldownNotificationTime;

    public Dictionary<string, List<IPrerequisite>>? notificationPrereqsByName;
}
