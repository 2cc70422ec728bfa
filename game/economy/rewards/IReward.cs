using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Economy;

/// <summary>Something that the game gives: it can be granted any number of times, and describe itself on screen.</summary>
[RecordFamily]
public interface IReward : ICellData, IComparable
{
    /// <summary>Grants the reward.</summary>
    /// <param name="applicationCount">How many times.</param>
    /// <param name="displayMessage">Whether the player is told.</param>
    /// <param name="dooberOriginTransform">Where sprites that fly to a counter may start.</param>
    /// <param name="modifierIndex">Raises the weights of loot.</param>
    void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex);

    Sprite? GetIcon();

    SceneObject? GetPrefab();

    RewardRarity GetRarity();

    bool IsNew();

    string LocalizeAmount(int applicationCount);

    string LocalizeName();

    string LocalizeType();

    string LocalizeInfo();

    string LocalizeRarity();

    string GetLocalizationKey();

    Dictionary<string, string>? GetLocalizationReplacements(int applicationCount);

    string Localize(int applicationCount);

    /// <summary>A short plain text of what was or will be granted.</summary>
    string Summarize();

    void SetIsInAppPurchase(bool value);
}
