using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Prestige;

/// <summary>Compares the player's level with a number; on that level itself the quests done there count, when some are asked for.</summary>
public class PrestigeLevelPrerequisite : BasePrerequisite, IValidatable
{
    public int prestigeLevel;

    public int questsCompleted;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check()
    {
        if (!IsSet(prestigeLevel, nameof(prestigeLevel)))
            return false;
        var model = PrestigeManager.instance.GetPrestigeModel();
        var level = model?.prestigeLevel ?? 0;
        return level == prestigeLevel && questsCompleted > 0
            ? ComparisonUtil.Compare(model?.questsCompleted ?? 0, questsCompleted, comparisonType)
            : ComparisonUtil.Compare(level, prestigeLevel, comparisonType);
    }

    /// <summary>Nobody is sent to another level: this only tells whether there is one that would do.</summary>
    public bool TryValidate() =>
        !Check() && ValidatableUtil.GetValidValue(prestigeLevel, comparisonType) != ValidatableUtil.UNDEFINED_INT;

    public bool TryInvalidate() =>
        Check() && ValidatableUtil.GetInvalidValue(prestigeLevel, comparisonType) != ValidatableUtil.UNDEFINED_INT;
}
