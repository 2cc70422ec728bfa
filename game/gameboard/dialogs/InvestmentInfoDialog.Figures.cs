using Halvix;
using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Rules;

namespace Moonforge.Board;

/// <summary>What the building gets done.</summary>
public sealed partial class InvestmentInfoDialog
{
    public InvestmentInfoDialogInfoCellLayout? infoCellLayout;

    private InvestmentInfoDialogInfoCell? m_lastClickedInfoCell;

    public void RefreshInfoCells()
    {
        if (m_investmentConfig == null)
            return;
        var speed = TraitUtil.GetInvestmentSpeedTrait(investmentName!)?.traitValue ?? 0;
        (string Name, string Text)[] figures =
        [
            ("Total", Abbreviate(IdleManager.instance.CalculateInvestmentStoragePerSecond(investmentName))),
            ("Capacity", Abbreviate(investments.GetInvestmentCurrentCapacity(investmentName))),
            ("WorkSpeed", Abbreviate(speed)),
            ("Multipliers", Abbreviate(speed / Math.Max(1, investments.GetInvestmentLevel(investmentName)))),
            ("ProductionSpeed", Abbreviate(investments.GetInvestmentProductionTime(investmentName)) + TimeUtil.units[3]),
            ("DroneCount", investments.GetInvestmentDroneCount(investmentName).ToString()),
        ];
        infoCellLayout?.PopulateCells([.. figures.Select(figure => new InvestmentInfoDialogInfoCell.CellData
        {
            investmentConfig = m_investmentConfig,
            infoName = figure.Name,
            infoText = figure.Text,
            onClick = OnInfoCellClick,
        })], sort: true);
    }

    public void OnInfoCellClick(InvestmentInfoDialogInfoCell cell)
    {
        if (m_lastClickedInfoCell.Exists())
            m_lastClickedInfoCell.HideTip();
        m_lastClickedInfoCell = cell;
        cell.ShowTip();
    }

    private static string Abbreviate(double value) => StringUtil.Abbreviate(value, 3, true);
}
