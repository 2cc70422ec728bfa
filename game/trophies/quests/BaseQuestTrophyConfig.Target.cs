using Moonforge.Engine.Assets;
using Moonforge.Prestige;
using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>What the quest is about, and the statistic that counts it.</summary>
public abstract partial class BaseQuestTrophyConfig
{
    protected const string ANY = "Any";
    protected const string RANDOM = "Random";

    private readonly Dictionary<(string, int), StatisticObjective> m_objectives = [];

    /// <summary>How much it takes is settled when the quest begins.</summary>
    public override IObjective? GetObjective(int tier, BaseTrophyModel? trophyModel) => GetObjective(trophyModel);

    /// <summary>Begins the quest: from now on what it asks for counts.</summary>
    public override BaseTrophyModel BuildTrophyModel()
    {
        var trophyModel = BuildTrophyModel(GetTarget() == RANDOM ? DrawTarget() ?? ANY : GetTarget());
        if (GetObjective(trophyModel) is { context: { } context } objective)
            StatisticManager.instance.AddContextToStatistic(objective.name!, context);
        return trophyModel;
    }

    public override void OnTrophyModelDelete(BaseTrophyModel trophyModel)
    {
        if (GetObjective(trophyModel) is { context: { } context } objective)
            StatisticManager.instance.RemoveContextFromStatistic(objective.name!, context);
    }

    public override void OnTrophyModelRename(BaseTrophyModel trophyModel, string oldName, string newName)
    {
        if (GetObjective(trophyModel) is { context: { } context } objective)
            StatisticManager.instance.RenameContextFromStatistic(objective.name!, oldName, context);
    }

    /// <summary>What the settings name: one, any, or one that is drawn.</summary>
    protected abstract string? GetTarget();

    /// <summary>What the player's record names.</summary>
    protected abstract string? GetDrawnTarget(BaseTrophyModel? trophyModel);

    protected virtual string? DrawTarget() => null;

    protected abstract BaseQuestTrophyModel BuildTrophyModel(string? target);

    protected abstract Sprite? GetTargetIcon(string target);

    protected abstract string LocalizeTarget(string target);

    /// <summary>What the quest would ask for if it began now.</summary>
    protected StatisticObjective BuildObjective(string subject) => BuildObjective(subject, PrestigeManager.instance.GetQuestsCompleted());

    private StatisticObjective BuildObjective(string subject, int questsBefore)
    {
        var type = recurring ? StatisticType.CONTEXT : action!.GetStatisticType();
        return new StatisticObjective
        {
            name = action!.GetStatisticName(subject),
            type = type,
            context = type == StatisticType.CONTEXT ? GetName() : null,
            value = value + growthRate * questsBefore,
            localizationKey = subject == StatisticName.ALL_SUBJECT ? $"{ANY}_{action.GetActionName()}" : null,
        };
    }

    private static string GetSubject(string target) => target == ANY ? StatisticName.ALL_SUBJECT : target;

    /// <summary>What the quest is about for this player. Where nothing could be drawn, anything counts.</summary>
    private string GetTarget(BaseTrophyModel? trophyModel)
    {
        var target = GetDrawnTarget(trophyModel);
        if (string.IsNullOrEmpty(target))
            target = GetTarget();
        return target is null or RANDOM ? ANY : target;
    }

    private StatisticObjective GetObjective(BaseTrophyModel? trophyModel)
    {
        var target = GetTarget(trophyModel);
        var questsBefore = trophyModel is BaseQuestTrophyModel quest
            ? quest.questsBefore ??= PrestigeManager.instance.GetQuestsCompleted()
            : PrestigeManager.instance.GetQuestsCompleted();
        if (!m_objectives.TryGetValue((target, questsBefore), out var objective))
            m_objectives[(target, questsBefore)] = objective = BuildObjective(GetSubject(target), questsBefore);
        return objective;
    }
}
