using Moonforge.Core;
using Moonforge.Production;
using Moonforge.Shop;

namespace Moonforge.Prestige;

/// <summary>Shows on the board what the next level brings.</summary>
public class PrestigePreviewInvestmentConfig : PrestigeInvestmentConfig
{
    /// <summary>The investment whose workers stand there.</summary>
    [NameOf<InvestmentConfig>]
    public string? previewInvestmentName;

    /// <summary>Offered to whoever taps it.</summary>
    [NameOf<BaseShopItemConfig>]
    public string? previewTimeWarpShopItemName;
}
