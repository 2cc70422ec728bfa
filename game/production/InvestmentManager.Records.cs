using Moonforge.Session;

namespace Moonforge.Production;

/// <summary>The player's records of the buildings.</summary>
public sealed partial class InvestmentManager
{
    public Dictionary<string, InvestmentModel>? GetInvestments() =>
        UserManager.instance.GetUser() is { } user ? user.investments ??= [] : null;

    /// <summary>The player's record of a building; none when nothing was bought or stored yet.</summary>
    public InvestmentModel? GetInvestment(string? investmentName, bool createIfEmpty = false)
    {
        if (string.IsNullOrEmpty(investmentName) || GetInvestments() is not { } investments)
            return null;
        var investment = investments.GetValueOrDefault(investmentName);
        if (investment == null && createIfEmpty)
            investments[investmentName] = investment = new InvestmentModel();
        return investment;
    }

    /// <summary>The player's level of a building; 0 when it was never bought.</summary>
    public int GetInvestmentLevel(string? investmentName) => GetInvestment(investmentName)?.level ?? 0;

    /// <summary>The player has bought it, whether or not it stands on the present board.</summary>
    public bool IsInvestmentActive(string? investmentName) => GetInvestmentLevel(investmentName) > 0;

    /// <summary>The player has bought it, and the game that is played knows it.</summary>
    public bool IsInvestmentUnlocked(string? investmentName) =>
        IsInvestmentActive(investmentName) && GetInvestmentConfig(investmentName) != null;

    /// <summary>The bare number. Nobody hears of it, and no milestone is paid: that is for <see cref="PurchaseInvestment"/>.</summary>
    public void SetInvestmentLevel(string? investmentName, int level)
    {
        if (GetInvestment(investmentName, createIfEmpty: level > 0) is { } investment)
            investment.level = level;
    }

    /// <summary>Like <see cref="SetInvestmentLevel"/>, with the new level for an answer.</summary>
    public int ModifyInvestmentLevel(string? investmentName, int delta) =>
        GetInvestment(investmentName, createIfEmpty: true) is { } investment ? investment.level += delta : 0;

    public List<string> GetActiveInvestmentNames() =>
        [.. (GetInvestments() ?? []).Where(entry => entry.Value?.level > 0).Select(entry => entry.Key)];

    public int GetActiveInvestmentsCount() => GetInvestments()?.Values.Count(investment => investment?.level > 0) ?? 0;

    public bool HasActiveGenerator() =>
        GetActiveInvestmentNames().Exists(name => GetInvestmentConfig(name)?.type == InvestmentType.Generator);

    public bool IsAutomationUnlocked(string? investmentName) => GetInvestment(investmentName)?.automated == true;

    public int GetAutomatingInvestmentsCount(InvestmentType type) =>
        GetInvestmentsByType(type)?.Count(investment => IsAutomationUnlocked(investment.name)) ?? 0;

    /// <summary>Whether goods are made, carried and sold without the player.</summary>
    public bool HasMinimumAutomation() => GetAutomatingInvestmentsCount(InvestmentType.Seller) > 0
        && GetAutomatingInvestmentsCount(InvestmentType.Collector) > 0
        && GetAutomatingInvestmentsCount(InvestmentType.Generator) > 0;

    /// <summary>Who must run by himself beside a workshop, for texts that ask for it.</summary>
    public Dictionary<string, string> GetMinimumAutomationNames() => new()
    {
        ["collector"] = GetLocalizedName(GetActiveCollectorConfig()?.name),
        ["seller"] = GetLocalizedName(GetActiveSellerConfig()?.name),
    };

    /// <summary>A town that begins anew: only permanent buildings stay, and stand still.</summary>
    public void ResetInvestments()
    {
        SetBuyAmountIndex(0, triggerEvent: false);
        foreach (var name in GetActiveInvestmentNames())
        {
            if (GetInvestmentConfig(name)?.permanent == true)
                GetInvestments()![name] = new InvestmentModel { level = GetInvestmentLevel(name) };
            else
                GetInvestments()!.Remove(name);
        }
        ClearStates();
        investmentsResetEvent.Raise();
    }
}
