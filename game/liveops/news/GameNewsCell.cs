using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>A story of the paper.</summary>
public sealed class GameNewsCell : BaseCell<GameNewsCell.CellData>
{
    public Label? titleText;
    public Label? descriptionText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        SetText(titleText, LocalizationManager.instance.GetPrefixedText("GameNewsTitle_", data.article));
        SetText(descriptionText, LocalizationManager.instance.GetPrefixedText("GameNewsDesc_", data.article));
    }

    public sealed record CellData(string article) : ICellData
    {
        public string? GetId() => article;
    }
}
