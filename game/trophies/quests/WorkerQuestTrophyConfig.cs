using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Workers;

namespace Moonforge.Trophies;

/// <summary>A quest about a worker, about any, or about one who is drawn.</summary>
public class WorkerQuestTrophyConfig : BaseQuestTrophyConfig
{
    public const string ANY_WORKER = ANY;
    public const string RANDOM_WORKER = RANDOM;

    public string? worker;

    public override string GetCategory() => "Worker_" + action?.GetActionName();

    protected override string GetKind() => "Worker";

    protected override string? GetTarget() => worker;

    protected override string? GetDrawnTarget(BaseTrophyModel? trophyModel) => (trophyModel as WorkerQuestTrophyModel)?.workerName;

    protected override string? DrawTarget() => QuestHelper.GetRandomWorkerNameForQuest(difficulty, CanBeTrained);

    protected override BaseQuestTrophyModel BuildTrophyModel(string? target) => new WorkerQuestTrophyModel { workerName = target };

    protected override Sprite? GetTargetIcon(string target) => SpriteManager.instance.LoadPrefixedSprite("WorkerIcon_", target);

    protected override string LocalizeTarget(string target) => LocalizationManager.instance.GetPrefixedText("WorkerName_", target);

    /// <summary>Whether the crater leaves so many levels to the worker.</summary>
    private bool CanBeTrained(string workerName) =>
        WorkerManager.instance.GetLevelCap() - WorkerManager.instance.GetWorkerLevel(workerName)
            >= BuildObjective(workerName).GetRequiredAmount();
}
