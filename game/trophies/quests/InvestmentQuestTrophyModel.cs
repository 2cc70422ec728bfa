namespace Moonforge.Trophies;

/// <summary>The record of a quest that was made for one investment.</summary>
public class InvestmentQuestTrophyModel : BaseQuestTrophyModel
{
    public string? investmentName;
}
