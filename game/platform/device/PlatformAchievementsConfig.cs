namespace Moonforge.Platform;

/// <summary>The game's achievements as the game services of the platforms know them.</summary>
public class PlatformAchievementsConfig
{
    public List<PlatformAchievementConfig>? achievements;
}
