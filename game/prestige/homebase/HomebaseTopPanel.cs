using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the yard is paid with, and where the town is on its road.</summary>
public sealed class HomebaseTopPanel : BaseBehaviour
{
    public HUDResourcePanel? royalCurrency;
    public HUDResourcePanel? esmeraldsCurrency;
    public Image? seasonPlaqueImage;
    public Label? seasonNumberText;

    public void Populate()
    {
        var prestige = PrestigeManager.instance;
        royalCurrency?.Populate(ResourceName.CITY_COIN, null);
        esmeraldsCurrency?.Populate(ResourceName.PREMIUM, ShopCategory.PREMIUM);
        seasonPlaqueImage?.Sprite = prestige.activeLevelConfig?.GetPlaqueSprite() ?? seasonPlaqueImage.Sprite;
        seasonNumberText?.Text = prestige.GetTotalPrestigeLevel().ToString();
        seasonNumberText?.Object.SetActive(!prestige.ActiveLevelHasCycles());
    }

    /// <summary>Counts on to what the player has now.</summary>
    public void RefreshPoints()
    {
        royalCurrency?.ShowAmount();
        esmeraldsCurrency?.ShowAmount();
    }

    public void OnSettingsClicked() => ViewManager.instance.StackDialog<SettingsDialog>()?.Populate(nameof(HomebaseTopPanel));
}
