using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Something to reach, in one or more tiers. Tiers count from 1; the player's record may be missing.</summary>
[RecordFamily]
public interface ITrophyConfig : ICellData
{
    string GetName();

    /// <summary>See <see cref="TrophyType"/>.</summary>
    string GetTrophyType();

    /// <summary>Whether tiers are paid as soon as they are reached.</summary>
    bool IsAutoClaim();

    /// <summary>Whether lists hide what it takes.</summary>
    bool IsSecret();

    List<IPrerequisite>? GetPrerequisites();

    string LocalizeName(int tier, BaseTrophyModel? trophyModel);

    string LocalizeDescription(int tier, BaseTrophyModel? trophyModel);

    /// <summary>None when nobody is told that a tier is reached.</summary>
    string? GetToasterTitle(int tier, BaseTrophyModel? trophyModel);

    string? GetToasterDescription(int tier, BaseTrophyModel? trophyModel);

    Sprite? GetIconSprite(int tier, BaseTrophyModel? trophyModel);

    int GetMaxTier();

    IObjective? GetObjective(int tier, BaseTrophyModel? trophyModel);

    List<IReward>? GetRewards(int tier);

    /// <summary>Whether the record can be used; logs what is wrong.</summary>
    bool CheckSanity();

    int GetSortOrder();

    /// <summary>A new record for the player, who begins now.</summary>
    BaseTrophyModel BuildTrophyModel();

    void OnTrophyModelDelete(BaseTrophyModel trophyModel);

    void OnTrophyModelRename(BaseTrophyModel trophyModel, string oldName, string newName);
}
