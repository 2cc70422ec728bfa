using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>
/// Base of the quests that lead through a crater: a trophy of one tier, which the crater pays. The player's record holds
/// what the quest is about, since that may be drawn.
/// </summary>
public abstract partial class BaseQuestTrophyConfig : BaseTrophyConfig
{
    public int prestigeLevel;

    /// <summary>0 has its turn by <see cref="BaseTrophyConfig.sortOrder"/>; others are drawn among their like.</summary>
    public int difficulty;

    /// <summary>Later levels offer it too.</summary>
    public bool useForHigherLevels;

    /// <summary>It can come again once it is claimed.</summary>
    public bool recurring;

    /// <summary>Paid in place of what the level pays for each quest.</summary>
    public IReward? prestigeMilestoneRewardOverride;

    public BaseQuestAction? action;

    [NameOf<QuestItemReward>]
    public string? questItemId;

    public double value = ValidatableUtil.UNDEFINED_DOUBLE;

    /// <summary>Added to <see cref="value"/> for each quest that was claimed before.</summary>
    public double growthRate;

    private List<IPrerequisite>? m_prereqs;

    public override string GetName() => string.IsNullOrEmpty(name)
        ? FormattableString.Invariant($"{GetKind()}_{action?.GetActionName()}_{GetTarget()}_{prestigeLevel}_{difficulty}_{sortOrder}")
        : name;

    public override string GetTrophyType() => TrophyType.QUEST;

    public override bool IsAutoClaim() => false;

    public override bool IsSecret() => false;

    public override List<IPrerequisite> GetPrerequisites() => m_prereqs ??=
    [
        new PrestigeLevelPrerequisite
        {
            prestigeLevel = prestigeLevel,
            comparisonType = useForHigherLevels ? ComparisonType.GE : ComparisonType.EQ,
        },
    ];

    public override int GetMaxTier() => 1;

    /// <summary>The crater pays.</summary>
    public override List<IReward>? GetRewards(int tier) => null;

    public override Sprite? GetIconSprite(int tier, BaseTrophyModel? trophyModel)
    {
        var target = GetTarget(trophyModel);
        return base.GetIconSprite(tier, trophyModel)
            ?? (target == ANY ? null : GetTargetIcon(target))
            ?? SpriteManager.instance.LoadPrefixedSprite("", "SecretIcon");
    }

    public override bool CheckSanity() =>
        IsGiven(!string.IsNullOrEmpty(GetTarget()), GetKind().ToLowerInvariant()) & IsGiven(action != null, nameof(action));

    /// <summary>Quests with the same one are never open at once.</summary>
    public virtual string? GetCategory() => null;

    public virtual string GetInstructionsLocalizationLKey()
    {
        var key = action?.GetLocalizationKey() ?? "QuestAction_" + GetType().Name;
        return GetTarget(GetTrophyModel()) == ANY ? $"{key}_{ANY}" : key;
    }

    public override Dictionary<string, string> GetLocalizationReplacements() => new()
    {
        [GetKind().ToLowerInvariant()] = LocalizeTarget(GetSubject(GetTarget(GetTrophyModel()))),
    };

    public int GetDifficulty() => difficulty;

    public int GetPrestigeLevel() => prestigeLevel;

    public bool IsRecurring() => recurring;

    public string LocalizeInstructions() =>
        LocalizationManager.instance.GetText(GetInstructionsLocalizationLKey(), GetLocalizationReplacements());

    /// <summary>The numbers of the name, and its words, as analytics ask for them.</summary>
    public void GetIdAndDescription(out string id, out string description)
    {
        var parts = GetName().Split('_', StringSplitOptions.RemoveEmptyEntries).ToLookup(part => int.TryParse(part, out _));
        id = string.Join("_", parts[true]);
        description = string.Join("_", parts[false]);
    }

    /// <summary>"Investment", "Worker" or "Resource".</summary>
    protected abstract string GetKind();

    private BaseTrophyModel? GetTrophyModel() => TrophyManager.instance.GetTrophy(GetName(), TrophyType.QUEST);

    private bool IsGiven(bool given, string field)
    {
        if (!given)
            Log.Warning($"{GetKind()} Quest Trophy has a null or empty {field}.");
        return given;
    }
}
