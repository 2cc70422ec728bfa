namespace Moonforge.Trophies;

/// <summary>Something to reach.</summary>
public interface ITrophyConfig
{
    /// <summary>"Trophy", "Daily", "UserEventAchievement" or "Quest".</summary>
    string GetTrophyType();
}
