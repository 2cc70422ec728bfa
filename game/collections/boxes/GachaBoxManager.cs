/*
 * Loads the box configs of the main game and, when a user event has an activated template, those
 * of that event, into shared collections which syncing searches for a reward's box. PreInitialize
 * empties these before refilling them, so running it again starts from nothing. Once the manager
 * is initialized and the game ready, OnUpdate has the purchase counters of the boxes looked at
 * periodically.
 */
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Shop;

namespace Moonforge.Collections;

/// <summary>Knows the boxes of the main game and of the running event, and what the player has left in them.</summary>
public sealed partial class GachaBoxManager : ResettableManager<GachaBoxManager>
{
    public const string SHOP_ITEM_NAME_PREFIX = "ShopItem_";
    public const float PURCHASE_LIMIT_UPDATE_INTERVAL = 1;

    private float m_completionLimitUpdateTimer;

    /// <summary>
    /// Raised after a pull is granted and saved, before its dialog; being static, it keeps
    /// subscribers until they unsubscribe.
    /// </summary>
    public static event Action? gachaBoxPulledCallbacks;

    public Dictionary<GameMode, GachaBoxesConfig> gachaBoxesConfigByGameMode { get; } = [];

    public Dictionary<string, GachaBoxConfig> gachaBoxConfigsByName { get; } = [];

    public List<GachaBoxConfig> gachaBoxConfigs { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        gachaBoxesConfigByGameMode.Clear();
        gachaBoxConfigsByName.Clear();
        gachaBoxConfigs.Clear();
        pullIndexByName.Clear();
        pullAmountByName.Clear();
        LoadConfig(GameMode.Default, ConfigManager.instance.GetConfig<GachaBoxesConfig>(suppressError: true));
        if (GameManager.instance.gameMode == GameMode.UserEvent && UserEventManager.instance.activatedTemplate is { } template)
            LoadConfig(GameMode.UserEvent, template.GetGachaBoxesConfig());
        yield return Wait.NextFrame;
    }

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        m_completionLimitUpdateTimer += Clock.DeltaTime;
        // At exactly 1 second it still waits for another frame.
        if (m_completionLimitUpdateTimer <= PURCHASE_LIMIT_UPDATE_INTERVAL)
            return;
        m_completionLimitUpdateTimer = 0;
        PurchasableItemConfigHelper.ResetPurchaseCounters(gachaBoxConfigs, OnGachaBoxConfigReset, OnGachaBoxConfigRefill);
    }
}
