using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Base of every trophy's record.</summary>
public abstract class BaseTrophyConfig : ITrophyConfig
{
    /// <summary>The player's record stands under it.</summary>
    public string? name;

    /// <summary>Place in lists; 0 leaves it to the order of the file. For quests that lead by the hand also their turn.</summary>
    public int sortOrder;

    public virtual string GetName() => name ?? "";

    public abstract string GetTrophyType();

    public abstract bool IsAutoClaim();

    public abstract bool IsSecret();

    public abstract List<IPrerequisite>? GetPrerequisites();

    public virtual string LocalizeName(int tier, BaseTrophyModel? trophyModel)
    {
        var texts = LocalizationManager.instance;
        var key = FormattableString.Invariant($"{GetName()}_{tier}");
        return texts.HasPrefixedText("TrophyName_", key)
            ? texts.GetPrefixedText("TrophyName_", key, GetLocalizationReplacements())
            : GetObjective(tier, trophyModel)?.LocalizeTitle() ?? "";
    }

    public virtual Dictionary<string, string>? GetLocalizationReplacements() => null;

    public virtual string LocalizeDescription(int tier, BaseTrophyModel? trophyModel) =>
        GetObjective(tier, trophyModel)?.Localize() ?? "";

    public virtual string? GetToasterTitle(int tier, BaseTrophyModel? trophyModel) => null;

    public virtual string? GetToasterDescription(int tier, BaseTrophyModel? trophyModel) => null;

    public virtual Sprite? GetIconSprite(int tier, BaseTrophyModel? trophyModel) =>
        SpriteManager.instance.LoadPrefixedSprite("TrophyIcon_", GetName(), suppressDebugLog: true);

    public abstract int GetMaxTier();

    public abstract IObjective? GetObjective(int tier, BaseTrophyModel? trophyModel);

    public abstract List<IReward>? GetRewards(int tier);

    public abstract bool CheckSanity();

    public int GetSortOrder() => sortOrder;

    public virtual BaseTrophyModel BuildTrophyModel() => new();

    public virtual void OnTrophyModelDelete(BaseTrophyModel trophyModel) { }

    public virtual void OnTrophyModelRename(BaseTrophyModel trophyModel, string oldName, string newName) { }

    public string? GetId() => GetName();
}
