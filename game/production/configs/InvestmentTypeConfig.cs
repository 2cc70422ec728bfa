using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>What all buildings of a type have in common.</summary>
public class InvestmentTypeConfig
{
    /// <summary>Seconds that a carrier needs from one place to the next.</summary>
    public float droneMoveTime;

    /// <summary>Bends the move time over the levels, between its two ends.</summary>
    public SegmentFunctionCalculator? droneMoveModifer;

    /// <summary>The move time by level, where the curve gives none.</summary>
    public IInterpolation? droneMoveModifierOverride;

    public float minDroneMoveTime;

    /// <summary>Levels that are rewarded, in rising order.</summary>
    public List<int>? purchaseLevelMilestones;

    /// <summary>Generators take theirs by their order on the board, all others the first.</summary>
    [ConfigFile("investment_templates")]
    public List<string>? templateFileNames;

    public string? GetTemplateFileName(int index) => templateFileNames?.ElementAtOrDefault(index);

    public float GetDroneMoveTimeFromInterpolation(int level) => droneMoveModifierOverride?.Interpolate(level) ?? float.MinValue;

    public float GetDroneMoveTimeNormalizedCurveValueForLevel(int level, int minLevel, int maxLevel) =>
        droneMoveModifer?.CalculatePointNormalizedCurveValueInRange(level, minLevel, maxLevel, 1) ?? float.MinValue;
}
