using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Prestige;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>At the end of the road: what the next crater brings.</summary>
public sealed class PreviewInvestmentScenery : InvestmentScenery
{
    public Image? previewIconImage;
    public Image? nextPrestigeIconImage;
    public Label? nextPrestigeText;

    /// <summary>It is only looked at: looking ahead in time comes with the shop.</summary>
    public override void OnSceneryClick() { }

    protected override void OnPopulate()
    {
        if (InvestmentManager.instance.GetActivePrestigePreviewInvestmentConfig(investmentConfig?.name) is { } preview
            && SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", preview.previewInvestmentName) is { } icon)
        {
            previewIconImage?.Sprite = icon;
        }
        var next = PrestigeManager.instance.GetTotalPrestigeLevel() + 1;
        nextPrestigeText?.Text = next.ToString();
        nextPrestigeIconImage?.Sprite = PrestigeManager.instance.GetLevelConfig(next)?.GetPlaqueSprite() ?? nextPrestigeIconImage.Sprite;
    }
}
