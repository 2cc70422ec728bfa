using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>
/// Offers one item, with the price on the button. Only a tap on it buys; every other way out ends the chance to buy the
/// item again for less.
/// </summary>
public abstract class BasePurchaseDialog : ConfirmDialog
{
    private const float UPDATE_INTERVAL = 1;
    private const float HOP = 34;
    private const float HOP_TIME = 0.16f;

    /// <summary>Stands on the upper edge of the dialog, and hops once.</summary>
    public Image? shopItemIcon;

    /// <summary>In place of the icon, for what has a template.</summary>
    public PrefabAndLabelBehaviour? display;

    private float m_updateInterval;

    public IShopItemConfig? shopItemConfig { get; private set; }

    /// <summary>The player buys it, so the next one may be cheaper.</summary>
    protected bool isAccepted { get; set; }

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        shopItemConfig = (options as Options)?.shopItemConfig;
        if (shopItemConfig == null)
        {
            Log.Warning("Cannot set rewards to grant; shopItemConfig is not set", this);
            return;
        }
        ShopItemUIHelper.ShowTemplateOrIcon(
            display, ShopItemUIHelper.GetShopItemTemplate(shopItemConfig), shopItemIcon, ShopItemUIHelper.GetIcon(shopItemConfig));
        PopulateItem(shopItemConfig);
        Refresh();
    }

    public override void OnAcceptButtonClick()
    {
        if (isClosing || IsTooEarlyToAnswer() || FollowPrice())
            return;
        isAccepted = true;
        base.OnAcceptButtonClick();
    }

    protected abstract void PopulateItem(IShopItemConfig item);

    /// <summary>Once a second, since time goes by and money comes in.</summary>
    protected virtual void Refresh()
    {
        FollowPrice();
        acceptButton?.GetComponent<PriceLook>()?.Show(!ShopManager.instance.CanPurchaseShopItem(shopItemConfig));
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_updateInterval += Clock.DeltaTime;
        if (m_updateInterval < UPDATE_INTERVAL)
            return;
        m_updateInterval = 0;
        Refresh();
    }

    protected override void OnOpened()
    {
        base.OnOpened();
        if ((shopItemIcon is { Object.ActiveSelf: false } ? display?.Object : shopItemIcon?.Object) is { } thing)
            Tween.MoveAnchored(thing, thing.AnchoredPosition + new Vector2(0, HOP), HOP_TIME).Repeat(2, comesBack: true).InRealTime();
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (!isAccepted)
            ShopManager.instance.CancelRebuy(shopItemConfig);
    }

    /// <summary>Nobody pays what he hasn't read: a new day's market can change the price meanwhile. Whether it has.</summary>
    private bool FollowPrice()
    {
        if (ShopItemUIHelper.GetCost(shopItemConfig) is not { } cost)
            return false;
        var (price, icon) = (cost.LocalizeAmount(), cost.GetIcon());
        if (price == options!.acceptButtonText && icon == options.acceptButtonIconSprite)
            return false;
        acceptButtonText?.Text = options.acceptButtonText = price;
        acceptButtonIcon?.Sprite = options.acceptButtonIconSprite = icon;
        return true;
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public IShopItemConfig? shopItemConfig;
    }
}
