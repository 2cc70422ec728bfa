using Moonforge.Core;

namespace Moonforge.Economy;

/// <summary>A guaranteed part of a pack.</summary>
public class PackRollRewardConfig
{
    public int rolls;

    public IReward? reward;

    /// <summary>The shop shows this one.</summary>
    public bool isFeatured;

    [TextKey("PackRollReward_")]
    [SpriteKey("PackRollReward_")]
    public string? localizationKey;
}
