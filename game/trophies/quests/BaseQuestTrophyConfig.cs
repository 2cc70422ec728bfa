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
public abstract class BaseQuestTrophyConfig : BaseTrophyConfig
{
    protected const string ANY = "Any";
    protected const string RANDOM = "Random";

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

    private readonly Dictionary<string, StatisticObjective> m_objectivesByTarget = [];
    private List<IPrerequisite>? m_prereqs;

    public override string GetName() => string.IsNullOrEmpty(name)
        ? FormattableString.Invariant($"{GetKind()}_{action?.GetActionName()}_{GetTarget()}_{prestigeLevel}_{difficulty}_{sortOrder}")
        : name;

    public override string GetTrophyType() => TrophyType.QUEST;

    public override bool IsAutoClaim() => false;

    public override bool IsSecret() => false;

    public override List<IPrerequisite> GetPrerequisites() => m_prereqs ??= [];

    public override int GetMaxTier() => 1;

    /// <summary>The crater pays.</summary>
    public override List<IReward>? GetRewards(int tier) => null;

    /// <summary>How much it takes is settled when the quest begins, or when the program starts anew.</summary>
    public override IObjective? GetObjective(int tier, BaseTrophyModel? trophyModel) => GetObjective(trophyModel);

    public override Sprite? GetIconSprite(int tier, BaseTrophyModel? trophyModel) => base.GetIconSprite(tier, trophyModel)
        ?? GetTargetIcon(GetTarget(trophyModel)) ?? SpriteManager.instance.LoadPrefixedSprite("", "SecretIcon");

    /// <summary>Begins the quest: from now on what it asks for counts.</summary>
    public override BaseTrophyModel BuildTrophyModel()
    {
        var trophyModel = BuildTrophyModel(GetTarget() == RANDOM ? DrawTarget() ?? ANY : GetTarget());
        var objective = GetObjective(trophyModel);
        if (objective.type == StatisticType.CONTEXT)
            StatisticManager.instance.AddContextToStatistic(objective.name!, objective.context!);
        return trophyModel;
    }

    public override void OnTrophyModelDelete(BaseTrophyModel trophyModel)
    {
        var objective = GetObjective(trophyModel);
        if (objective.type == StatisticType.CONTEXT)
            StatisticManager.instance.RemoveContextFromStatistic(objective.name!, objective.context!);
        m_objectivesByTarget.Clear();
    }

    public override void OnTrophyModelRename(BaseTrophyModel trophyModel, string oldName, string newName)
    {
        var objective = GetObjective(trophyModel);
        if (objective.type == StatisticType.CONTEXT)
            StatisticManager.instance.RenameContextFromStatistic(objective.name!, oldName, objective.context!);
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

    /// <summary>What the settings name: one, any, or one that is drawn.</summary>
    protected abstract string? GetTarget();

    /// <summary>What the player's record names.</summary>
    protected abstract string? GetDrawnTarget(BaseTrophyModel? trophyModel);

    protected virtual string? DrawTarget() => null;

    protected abstract BaseTrophyModel BuildTrophyModel(string? target);

    protected abstract Sprite? GetTargetIcon(string target);

    protected abstract string LocalizeTarget(string target);

    /// <summary>What the quest is about for this player. Where nothing could be drawn, anything counts.</summary>
    private string GetTarget(BaseTrophyModel? trophyModel)
    {
        var target = GetDrawnTarget(trophyModel);
        if (string.IsNullOrEmpty(target))
            target = GetTarget();
        return target is null or RANDOM ? ANY : target;
    }

    private static string GetSubject(string target) => target == ANY ? StatisticName.ALL_SUBJECT : target;

    private BaseTrophyModel? GetTrophyModel() => TrophyManager.instance.GetTrophy(GetName(), TrophyType.QUEST);

    private StatisticObjective GetObjective(BaseTrophyModel? trophyModel)
    {
        var target = GetTarget(trophyModel);
        if (!m_objectivesByTarget.TryGetValue(target, out var objective))
            m_objectivesByTarget[target] = objective = BuildObjective(GetSubject(target));
        return objective;
    }

    protected StatisticObjective BuildObjective(string subject)
    {
        var type = recurring ? StatisticType.CONTEXT : action!.GetStatisticType();
        return new StatisticObjective
        {
            name = action!.GetStatisticName(subject),
            type = type,
            context = type == StatisticType.CONTEXT ? GetName() : null,
            value = value + growthRate * PrestigeManager.instance.GetQuestsCompleted(),
        };
    }

    private bool IsGiven(bool given, string field)
    {
        if (!given)
            Log.Warning($"{GetKind()} Quest Trophy has a null or empty {field}.");
        return given;
    }
}
