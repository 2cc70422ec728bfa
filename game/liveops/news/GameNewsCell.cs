/*
 * Shows one story, whose article name is the cell's id and also the ending of its two text keys:
 * "x" reads GameNewsTitle_x and GameNewsDesc_x.
 */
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

    /// <summary>Parts the story from the next one.</summary>
    public SceneObject? rule;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        SetText(titleText, LocalizationManager.instance.GetPrefixedText("GameNewsTitle_", data.article));
        SetText(descriptionText, LocalizationManager.instance.GetPrefixedText("GameNewsDesc_", data.article));
        // The last story has none below it to be parted from.
        rule?.SetActive(!data.isLast);
    }

    public sealed record CellData(string article, bool isLast) : ICellData
    {
        public string? GetId() => article;
    }
}
