namespace Moonforge.Platform;

public enum LocalNotificationType
{
    Ad,
    DailyReward,
    Retention,
    Shop,
    Subscription,
}
