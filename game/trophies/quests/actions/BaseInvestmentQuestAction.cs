namespace Moonforge.Trophies;

/// <summary>Something to do with an investment.</summary>
public abstract class BaseInvestmentQuestAction : BaseQuestAction;
