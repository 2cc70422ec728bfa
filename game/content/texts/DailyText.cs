using Halvix;
using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>What is said time and again has another word each day: "Key", then "Key_1", "Key_2" and so on, as many as there are.</summary>
public static class DailyText
{
    public static string GetKey(string key)
    {
        var variants = 1;
        while (LocalizationManager.instance.HasText($"{key}_{variants}"))
            variants++;
        var days = TimeHelper.GetTimeElapsedSinceEvent(TimeManager.instance.GetGlobalCreatedAtTime()) / TimeUtil.SECONDS_PER_DAY;
        return days % variants is > 0 and var variant ? $"{key}_{variant}" : key;
    }
}
