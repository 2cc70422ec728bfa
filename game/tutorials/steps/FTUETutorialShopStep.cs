using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Find the way to the shop, and get something there.</summary>
public sealed class FTUETutorialShopStep : FTUETutorialStep
{
    private ShopItemCell? m_shopItemCell;
    private bool m_hasTrackedShopLoaded;

    private int openingMessages => shopStepConfig?.preShopNarratorSteps ?? 0;

    /// <summary>The last word may have been cut short in the shop.</summary>
    protected override bool speaksUp => isPurchased;

    private static ShopScreen? shopScreen => ViewManager.instance.activeScreen as ShopScreen;

    private FTUETutorialShopStepConfig? shopStepConfig => config as FTUETutorialShopStepConfig;

    private int preItem => openingMessages + (shopStepConfig?.preItemNarratorSteps ?? 0);

    private bool isPurchased => UserManager.instance.GetCounter("Purchase_" + shopStepConfig?.shopItemName) > 0;

    private bool isEverythingRead => narratorStepsCompleted >= shopStepConfig?.narratorSteps;

    public override IEnumerator<Wait> Initialize()
    {
        if (isPurchased)
            SkipMessages(preItem);
        return base.Initialize();
    }

    public override bool CanShowNarratorStep(int narratorStep) =>
        narratorStep <= openingMessages || (narratorStep <= preItem ? shopScreen != null : isPurchased);

    public override void CompleteCurrentStep()
    {
        base.CompleteCurrentStep();
        if (!isEverythingRead)
            return;
        SessionManager.instance.RegisterForNotifications();
        if (shopScreen == null)
            OnFinished(track: true);
    }

    public override SceneObject? GetNavPointerTarget()
    {
        if (shopScreen == null)
            // Whoever is elsewhere has something else in mind.
            return isPurchased || ViewManager.instance.activeScreen != null ? null : GetMenuTarget(menu => menu.shopButton);
        if (isPurchased)
            return GetMenuTarget(menu => menu.menuButton);
        return ViewManager.instance.activeDialog switch
        {
            null => m_shopItemCell?.tutorialPointerTarget,
            LootCratePurchaseStartDialog dialog when dialog.shopItemConfig?.GetName() == shopStepConfig?.shopItemName => dialog.tutorialPointerTarget,
            _ => null,
        };
    }

    public override string? GetNarratorTrackingStep(int narratorStep) =>
        narratorStep == openingMessages && narratorStep < shopStepConfig?.narratorSteps ? shopStepConfig.onPreShopNarratorCompleteTrackingStep : null;

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnScreenUnloaded;
        ShopManager.purchaseCompleteEvent += OnPurchaseItem;
    }

    protected override void OnDestroyed()
    {
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnScreenUnloaded;
        ShopManager.purchaseCompleteEvent -= OnPurchaseItem;
        m_shopItemCell?.onPurchaseEvent -= OnShopItemCellPurchase;
        base.OnDestroyed();
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (screen is ShopScreen shop && isActive)
            StartSteps(Visit(shop));
    }

    /// <summary>Once the shop is in view.</summary>
    private IEnumerator<Wait> Visit(ShopScreen shop)
    {
        yield return Wait.Until(() => shopScreen == shop);
        m_shopItemCell?.onPurchaseEvent -= OnShopItemCellPurchase;
        m_shopItemCell = shop.shopCategoryCellLayout?.GetCell(shopStepConfig?.shopCategory)?.shopItemCellLayout?.GetCell(shopStepConfig?.shopItemName);
        m_shopItemCell?.onPurchaseEvent += OnShopItemCellPurchase;
        shop.MoveToShopCategory(shopStepConfig?.shopCategory);
        if (!m_hasTrackedShopLoaded)
            Track(shopStepConfig?.onLoadShopTrackingStep);
        m_hasTrackedShopLoaded = true;
        SkipMessages(openingMessages);
        Speak();
    }

    private void OnShopItemCellPurchase(ShopItemCell cell)
    {
        parentTutorial?.ForceRefreshPointer();
        Track(shopStepConfig?.onShopItemCellClickTrackingStep);
    }

    private void OnPurchaseItem(IShopItemConfig item)
    {
        if (shopStepConfig is not { } step || item.GetName() != step.shopItemName)
            return;
        SkipMessages(preItem);
        Track(step.onPurchaseItemTrackingStep);
        StartSteps(SpeakOfPurchase());
    }

    /// <summary>Once the player has seen what was in it.</summary>
    private IEnumerator<Wait> SpeakOfPurchase()
    {
        yield return Wait.Until(() => ViewManager.instance.activeDialog == null);
        Speak();
    }

    private void OnScreenUnloaded()
    {
        if (isPurchased && isEverythingRead)
            OnFinished(track: true);
        else if (!isPurchased && narratorStepsCompleted >= openingMessages)
            // Dorvan speaks of what lies in front of him, and does so again next time.
            StopSpeaking();
    }
}
