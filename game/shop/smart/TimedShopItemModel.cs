using Halvix;
using Moonforge.Core;

namespace Moonforge.Shop;

/// <summary>When an offer came and when it went. Both are server times, and 0 as long as it hasn't happened.</summary>
public class TimedShopItemModel : SmartShopItemModel
{
    public int activeStartTimestamp;

    public int cooldownTimestamp;

    /// <summary>
    /// A start more than a day ahead was saved while the clock was wrong. It counts as now, or the offer would be away for
    /// as long as that.
    /// </summary>
    public static int CorrectStart(int timestamp) =>
        TimeHelper.GetTimeRemainingUntilEvent(timestamp) > TimeUtil.SECONDS_PER_DAY ? TimeManager.instance.GetServerTime() : timestamp;

    public void CorrectStarts()
    {
        activeStartTimestamp = CorrectStart(activeStartTimestamp);
        cooldownTimestamp = CorrectStart(cooldownTimestamp);
    }
}
