using Halvix;
using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>
/// What is said time and again has another word each evening and each morning: "Key", then "Key_1", "Key_2" and so on, as
/// many as there are.
/// </summary>
public static class DailyText
{
    /// <summary>Whoever comes back after a night still gets the first one.</summary>
    private const int SECONDS_FOR_EACH = 14 * 3600;

    public static string GetKey(string key)
    {
        var variants = 1;
        while (LocalizationManager.instance.HasText($"{key}_{variants}"))
            variants++;
        var count = TimeHelper.GetTimeElapsedSinceEvent(TimeManager.instance.GetGlobalCreatedAtTime()) / SECONDS_FOR_EACH;
        return count % variants is > 0 and var variant ? $"{key}_{variant}" : key;
    }
}
