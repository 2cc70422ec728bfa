using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Production;

/// <summary>The workshops on the board and what the player has made of them.</summary>
public sealed class InvestmentManager : BaseManager<InvestmentManager>
{
    /// <summary>What the current level offers, in board order; null until it is known.</summary>
    public List<InvestmentConfig>? enabledInvestmentConfigs { get; set; }

    /// <summary>Whether goods are made, carried and sold without the player.</summary>
    public bool HasMinimumAutomation() => false;

    /// <summary>The player's level of an investment; 0 when it was never bought.</summary>
    public int GetInvestmentLevel(string investmentName) =>
        UserManager.instance.GetUser()?.investments.GetValueOrDefault(investmentName)?.level ?? 0;
}
