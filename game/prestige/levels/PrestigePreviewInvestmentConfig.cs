using Moonforge.Core;
using Moonforge.Production;

namespace Moonforge.Prestige;

/// <summary>Shows on the board what the next level brings.</summary>
public class PrestigePreviewInvestmentConfig : PrestigeInvestmentConfig
{
    /// <summary>The investment whose workers stand there.</summary>
    [NameOf<InvestmentConfig>]
    public string? previewInvestmentName;

    /// <summary>Offered to whoever taps it.</summary>
    public string? previewTimeWarpShopItemName;
}
