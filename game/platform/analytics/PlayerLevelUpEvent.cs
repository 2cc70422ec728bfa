namespace Moonforge.Platform;

/// <summary>The town has moved on to another crater.</summary>
public sealed class PlayerLevelUpEvent(int newLevel) : AnalyticsEvent("player_level_ups")
{
    public override Dictionary<string, object?> PackData() => new(base.PackData()) { ["new_level"] = newLevel };
}
