namespace Moonforge.Platform;

public class PlatformAchievementConfig
{
    public string? name;

    /// <summary>The game service's own name, by platform.</summary>
    public Dictionary<string, string>? achievementIds;
}
