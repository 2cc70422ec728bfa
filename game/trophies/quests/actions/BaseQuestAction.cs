using Moonforge.Rules;

namespace Moonforge.Trophies;

/// <summary>Base of every action. Unless it says otherwise, it counts from the start of the quest.</summary>
public abstract class BaseQuestAction : IQuestAction
{
    public abstract string GetActionName();

    public virtual string? GetStatisticName(string? subject) =>
        string.IsNullOrEmpty(subject) ? null : GetStatisticPrefix() + subject + GetStatisticSuffix();

    public virtual string GetStatisticType() => StatisticType.CONTEXT;

    public virtual string GetLocalizationKey() => $"QuestAction_{GetType().Name}_{GetActionName()}";

    protected abstract string GetStatisticPrefix();

    protected virtual string GetStatisticSuffix() => "";
}
