using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>How trophies look, and which are new.</summary>
public sealed partial class TrophyManager
{
    public IObjective? GetTrophyObjective(string trophyName, int tier, GameMode gameMode = GameMode.None) => null;

    public Sprite? GetTrophyIconSprite(string trophyName, int tier, GameMode gameMode = GameMode.None) => null;

    public string? LocalizeTrophyName(string trophyName, int tier, GameMode gameMode = GameMode.None) => null;

    public string? LocalizeTrophyDescription(string trophyName, int tier, GameMode gameMode = GameMode.None) => null;

    public List<IReward>? GetTrophyTierRewards(ITrophyConfig? trophyConfig, int tier, GameMode gameMode = GameMode.None) =>
        trophyConfig?.GetRewards(tier);

    public int GetTrophySortOrder(string trophyName) => 0;

    public bool IsNewTrophy(string trophyName) => false;

    public void SetNewTrophy(string trophyName, bool value) { }

    public bool HasNewTrophies(string trophyType) => false;
}
