using Moonforge.Economy;
using Moonforge.Shop;

namespace Moonforge.Board;

public sealed partial class GameboardPanel
{
    private static readonly Options s_full = new()
    {
        allowPrestigeButton = true,
        showBuyMoreButton = true,
        showQuestButtons = true,
        highlightHighPriorityNavigationButton = true,
    };

    /// <summary>While a full screen lies over the board.</summary>
    private static readonly Options s_reduced = new();

    /// <summary>What the panels around the board show.</summary>
    public sealed class Options
    {
        public string secondaryResourceName = ResourceName.WORKERS;

        /// <summary>Where more of it is sold; none hides its counter.</summary>
        public string secondaryResourceShopCategory = ShopCategory.WORKERS;

        /// <summary>All jobs done may be seen.</summary>
        public bool allowPrestigeButton;

        public bool showBuyMoreButton;
        public bool showQuestButtons;

        /// <summary>What has something to tell stands beside the menu button.</summary>
        public bool highlightHighPriorityNavigationButton;
    }
}
