namespace Moonforge.Trophies;

/// <summary>Something to do with an investment.</summary>
public abstract class BaseInvestmentQuestAction : BaseQuestAction
{
    /// <summary>How much of it can still be done before the town moves on.</summary>
    public abstract double GetRemainingAmount(string investmentName);
}
