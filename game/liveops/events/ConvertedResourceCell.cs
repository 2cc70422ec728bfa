using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>How much there was of a resource when the event closed, and how much of it came home.</summary>
public sealed class ConvertedResourceCell : BaseCell<ConvertedResourceCell.CellData>
{
    public Image? eventResourceIcon;
    public Label? eventResourceAmountText;
    public Image? convertedResourceIcon;
    public Label? convertedResourceAmountText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        SetSprite(eventResourceIcon, SpriteManager.instance.GetResourceIcon(data.resourceName, GameMode.UserEvent));
        SetText(eventResourceAmountText, StringUtil.Abbreviate(data.eventAmount));
        SetSprite(convertedResourceIcon, SpriteManager.instance.GetResourceIcon(data.resourceName, GameMode.Default));
        SetText(convertedResourceAmountText, StringUtil.Abbreviate(data.convertedAmount));
    }

    public sealed record CellData(string resourceName, double eventAmount, double convertedAmount) : ICellData
    {
        public string? GetId() => resourceName;
    }
}
