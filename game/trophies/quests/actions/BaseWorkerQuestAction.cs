namespace Moonforge.Trophies;

/// <summary>Something to do with a worker.</summary>
public abstract class BaseWorkerQuestAction : BaseQuestAction;
