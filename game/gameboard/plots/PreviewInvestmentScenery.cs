using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>At the end of the road: what the next crater brings.</summary>
public sealed class PreviewInvestmentScenery : InvestmentScenery
{
    public Image? previewIconImage;
    public Image? nextPrestigeIconImage;
    public Label? nextPrestigeText;

    private PrestigePreviewInvestmentConfig? preview =>
        InvestmentManager.instance.GetActivePrestigePreviewInvestmentConfig(investmentConfig?.name);

    /// <summary>Whoever can't wait for it may look ahead in time, where that is sold, once the town works by itself.</summary>
    public override void OnSceneryClick()
    {
        if (InvestmentManager.instance.HasMinimumAutomation() && preview?.previewTimeWarpShopItemName is { } name
            && ShopManager.instance.GetShopItemConfig(name) is TimeWarpShopItemConfig hours)
        {
            DialogHelper.DisplayTimeWarpDialog(hours);
        }
    }

    protected override void OnPopulate()
    {
        if (preview != null && SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", preview.previewInvestmentName) is { } icon)
            previewIconImage?.Sprite = icon;
        var next = PrestigeManager.instance.GetTotalPrestigeLevel() + 1;
        nextPrestigeText?.Text = next.ToString();
        nextPrestigeIconImage?.Sprite = PrestigeManager.instance.GetLevelConfig(next)?.GetPlaqueSprite() ?? nextPrestigeIconImage.Sprite;
    }
}
