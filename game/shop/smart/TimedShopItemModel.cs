using Halvix;

namespace Moonforge.Shop;

/// <summary>When an offer came and when it went. Both are server times, and 0 as long as it hasn't happened.</summary>
public class TimedShopItemModel : SmartShopItemModel
{
    public int activeStartTimestamp;

    public int cooldownTimestamp;

    public void CorrectStarts()
    {
        activeStartTimestamp = TimeHelper.CorrectStart(activeStartTimestamp);
        cooldownTimestamp = TimeHelper.CorrectStart(cooldownTimestamp);
    }
}
