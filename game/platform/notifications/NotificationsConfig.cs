using Moonforge.Core;
using Moonforge.Rules;
using Moonforge.Shop;

namespace Moonforge.Platform;

/// <summary>When the game may remind the player of itself. Times are seconds.</summary>
public class NotificationsConfig
{
    /// <summary>For developers: every reminder is due at once.</summary>
    public bool testMode;

    /// <summary>No reminder comes earlier than this after it was planned.</summary>
    public int quietPeriod;

    /// <summary>The least time between one reminder and the next.</summary>
    public int queueInterval;

    public int automationLocalNotificationTime = 60;

    [NameOf<ShopCategoryConfig>]
    public List<string>? cooldownNotificationShopCategoryNames;

    public int minimumAdBonusNotificationTime;

    public int minimumShopCooldownNotificationTime;

    public Dictionary<string, List<IPrerequisite>>? notificationPrereqsByName;

    /// <summary>Whether a kind is on before the player has said anything; one that is missing is.</summary>
    public Dictionary<LocalNotificationType, bool>? enabledInitially;

    /// <summary>Whether the player may switch a kind off; one that is missing may be.</summary>
    public Dictionary<LocalNotificationType, bool>? canBeDisabled;
}
