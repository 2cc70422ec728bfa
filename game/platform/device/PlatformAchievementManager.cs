using Halvix;
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Platform;

/// <summary>Achievements of the platform's own game service. They are switched off.</summary>
public sealed class PlatformAchievementManager : BaseManager<PlatformAchievementManager>
{
    public bool IsEnabled() => false;

    public string? GetAchievementId(string name) => ConfigManager.instance
        .GetConfig<PlatformAchievementsConfig>(suppressError: true)?.achievements
        ?.Where(achievement => achievement.name == name)
        .Select(achievement => achievement.achievementIds?.GetValueOrDefault(SystemInfoHelper.platform.ToString()))
        .FirstOrDefault(id => id != null);

    public bool IsAchievementCompleted(string name) => GetAchievementId(name) is { } id && PlayerPrefsHelper.GetBool(id);

    /// <summary>Once on each device.</summary>
    public void UnlockPlatformAchievement(string name)
    {
        if (GetAchievementId(name) is not { } id || PlayerPrefsHelper.GetBool(id))
            return;
        PlatformBindings.UnlockGameCenterAchievement(id);
        PlayerPrefsHelper.SetBool(id, true, saveImmediately: true);
    }

    public IEnumerator<Wait> UpdatePlatformAchievementStatus()
    {
        yield return Wait.NextFrame;
    }
}
