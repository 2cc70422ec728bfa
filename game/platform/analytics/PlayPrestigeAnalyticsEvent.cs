namespace Moonforge.Platform;

/// <summary>What a move to another crater did to a balance.</summary>
public sealed class PlayPrestigeAnalyticsEvent() : AnalyticsEvent("play_prestige")
{
    public string? type;

    public string? prestigeDelta;

    public override Dictionary<string, object?> PackData() =>
        new(base.PackData()) { ["type"] = type, ["soft_currency_2_change"] = prestigeDelta };
}
