using Halvix;

namespace Moonforge.Production;

/// <summary>How far the generators are with their present load.</summary>
public sealed partial class InvestmentManager
{
    /// <summary>In seconds.</summary>
    public double GetInvestmentProgress(string? investmentName) => GetInvestment(investmentName)?.progress ?? 0;

    public void SetInvestmentProgress(string? investmentName, double value)
    {
        if (GetInvestment(investmentName) is { } investment)
            investment.progress = value;
    }

    public double ModifyInvestmentProgress(string? investmentName, double delta) =>
        GetInvestment(investmentName) is { } investment ? investment.progress += delta : 0;

    /// <summary>Moves the clocks on by a time that was credited at once.</summary>
    private void OnAccelerateProductionByTimePeriod(int acceleratedTimePeriod)
    {
        if (acceleratedTimePeriod < 1)
            return;
        foreach (var generator in GetActiveGeneratorConfigsByBoardPosition() ?? [])
        {
            if (IsInvestmentUnlocked(generator.name)
                && GetInvestmentGeneratorState(generator.name) != InvestmentGeneratorState.DronesTriggered)
            {
                MoveProgressOn(generator.name!, acceleratedTimePeriod);
            }
        }
    }

    private void MoveProgressOn(string investmentName, int seconds)
    {
        var cycle = GetInvestmentProductionTime(investmentName);
        if (cycle <= 0)
            return;
        var progress = GetInvestmentProgress(investmentName) + seconds;
        if (progress <= cycle)
        {
            SetInvestmentProgress(investmentName, progress);
        }
        else if (!IsAutomationUnlocked(investmentName))
        {
            // Full, it waits for a tap.
            SetInvestmentProgress(investmentName, cycle);
        }
        else
        {
            SetInvestmentProgress(investmentName, NumberPrecisionUtil.Mod(progress, cycle));
            onInvestmentAccelerateProductionByTimePeriod.Raise(investmentName);
        }
    }
}
