using Moonforge.Core;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A row of buttons.</summary>
public class SettingsMoreButtonsCell : BaseCell<SettingsMoreButtonsCell.CellData>
{
    public SettingsMoreCellLayout? moreButtonCellLayout;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        moreButtonCellLayout?.PopulateCells(data.moreButtonCellDatas, sort: true);
    }

    public sealed class CellData : ICellData
    {
        public required List<SettingsMoreCell.CellData> moreButtonCellDatas;

        public string? GetId() => null;
    }
}
