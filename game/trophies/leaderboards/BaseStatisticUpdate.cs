namespace Moonforge.Trophies;

/// <summary>A score on its way to the leaderboards.</summary>
public sealed record BaseStatisticUpdate(string StatisticName, int Value, double DoubleValue);
