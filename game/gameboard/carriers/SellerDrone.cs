using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Values;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>
/// Takes what the lodge has and sells it behind the gate. The money comes on its way out, as soon as its figure calls
/// <see cref="FinishPortalClosing"/>.
/// </summary>
public sealed class SellerDrone : BaseInvestmentDrone
{
    private const string LOADED = "Loaded";
    private const int DROPS = 6;

    /// <summary>Seconds in which the amount can be read before it rises.</summary>
    private const float SOLD_TIME = 0.5f;

    private static readonly Color s_soldColor = new(1, 0.9f, 0.65f);

    /// <summary>Where the gate doesn't outshine it, on the side away from its ring and what that says.</summary>
    private static readonly Vector2 s_soldPlace = new(310, -60);

    public event Action<SellerDrone>? onSellerDroneStateChangeEvent;

    public SceneObject? droneSpriteContainer;

    /// <summary>Shines while the carrier waits for a tap.</summary>
    public SceneObject? shine;

    private float m_loadTimer;
    private double m_soldAmount;

    public InvestmentSellerState state => InvestmentManager.instance.GetInvestmentSellerState(investmentConfig?.name);

    /// <summary>Seconds that this trip has spent on each part.</summary>
    public float travelLoadingTimer { get; private set; }

    public float travelEnteringTimer { get; private set; }

    public float travelExitingTimer { get; private set; }

    public override bool isWaitingForGoods =>
        state is InvestmentSellerState.Idle or InvestmentSellerState.Waiting && gameboard?.GetCollectorStorage() <= 0;

    protected override BaseInvestmentLocator? store => gameboard?.collectorLocator;

    public override void ResetTrip()
    {
        base.ResetTrip();
        if (gameboard?.sellerDroneLocators is { Count: Gameboard.SELLER_DRONE_LOCATOR_MAX } points)
            Object.LocalPosition = points[0].Object.LocalPosition;
        else
            Log.Warning("Unable to find locators for collecting.", this);
        // What was hidden begins its animation anew.
        SetSpriteVisible(false);
        SetSpriteVisible(true);
        SetState(InvestmentSellerState.Idle);
    }

    /// <summary>Calls back whenever it does something else.</summary>
    public void SetOnSellerStateChanged(Action<SellerDrone>? callback)
    {
        onSellerDroneStateChangeEvent -= callback;
        onSellerDroneStateChangeEvent += callback;
    }

    public void SetSpriteVisible(bool visible) => droneSpriteContainer?.SetActive(visible);

    /// <summary>The load is sold.</summary>
    public void FinishPortalClosing()
    {
        if (stashAmount <= 0)
            return;
        m_soldAmount = stashAmount;
        if (!isAutomated)
            ViewManager.instance.WaitForDoobers(gameboard!.GetSellerResource());
        ResourceManager.instance.ModifyResourceAmount(gameboard!.GetSellerResource(), stashAmount);
        ResetStash();
    }

    /// <summary>The light that was paid flies to its counter. What sells by itself does it quietly.</summary>
    public void PlayGoldDropSFX()
    {
        if (isAutomated || m_soldAmount <= 0)
            return;
        AudioManager.instance.PlayEffect("Resource_GoldAmountUp");
        var resource = gameboard!.GetSellerResource();
        var gate = investmentLocator!.Object;
        var side = investmentLocator.flipScenery ? 1 : -1;
        ViewManager.instance.AddDoobers(resource, SpriteManager.instance.GetResourceIcon(resource), DROPS, gate);
        UIFlyUp.CreateAndAttachBonus(gate, new()
        {
            text = $"+{StringUtil.Abbreviate(m_soldAmount, 3, true)}",
            textColor = s_soldColor,
            offset = new Vector2(side * s_soldPlace.X, s_soldPlace.Y),
            delay = SOLD_TIME,
        }, "TextFlyUp");
        m_soldAmount = 0;
    }

    protected override void RefreshStash()
    {
        base.RefreshStash();
        spriteAnimator?.SetBool(LOADED, stashAmount > 0);
    }

    protected override void Work(float seconds)
    {
        shine?.SetActive(!isAutomated && state is InvestmentSellerState.Idle or InvestmentSellerState.Waiting);
        switch (state)
        {
            case InvestmentSellerState.Waiting when gameboard!.GetCollectorStorage() > 0:
                ChangeState();
                break;
            case InvestmentSellerState.Loading:
                travelLoadingTimer += seconds;
                m_loadTimer -= seconds;
                if (m_loadTimer <= 0 && !Load())
                    ChangeState();
                break;
            case InvestmentSellerState.Exiting:
                travelExitingTimer += seconds;
                if (travelExitingTimer >= moveTime / 2)
                    ChangeState();
                break;
            case InvestmentSellerState.Entering:
                travelEnteringTimer += seconds;
                if (travelEnteringTimer >= moveTime / 2)
                    ChangeState();
                break;
        }
    }

    protected override void ChangeState()
    {
        switch (state)
        {
            case InvestmentSellerState.Idle:
                travelLoadingTimer = travelEnteringTimer = travelExitingTimer = 0;
                SetState(gameboard!.GetCollectorStorage() > 0 ? InvestmentSellerState.Loading : InvestmentSellerState.Waiting);
                break;
            case InvestmentSellerState.Waiting:
                SetState(InvestmentSellerState.Loading);
                break;
            case InvestmentSellerState.Loading:
                spriteAnimator?.SetTrigger(AnimatorParameterNames.WALK_RIGHT_DOWN);
                if (!isAutomated)
                    AudioManager.instance.PlayEffect("Investment_Drone_" + investmentConfig!.name);
                SetState(InvestmentSellerState.Exiting);
                break;
            case InvestmentSellerState.Exiting:
                // The figure has already called it, unless something kept it from moving.
                FinishPortalClosing();
                spriteAnimator?.SetTrigger(AnimatorParameterNames.STOP_WALK);
                SetState(InvestmentSellerState.Entering);
                break;
            case InvestmentSellerState.Entering:
                EndTrip();
                SetState(InvestmentSellerState.Idle);
                break;
        }
    }

    /// <summary>Takes as much as a second allows. False when it is full, or nothing more is to be had.</summary>
    private bool Load()
    {
        m_loadTimer += 1;
        var room = Math.Max(GetMaxCapacity() - stashAmount, 0);
        var offer = Math.Min(gameboard!.GetCollectorStorage(), investmentLocator!.GetCurrentProductionSpeed());
        var taken = Math.Min(room, offer);
        if (taken > 0)
        {
            ModifyStash(taken);
            gameboard.ModifyCollectorStorage(-taken);
        }
        return offer < room && (gameboard.GetCollectorStorage() > 0 || gameboard.IsAnyCollectorDroneUnloading());
    }

    private void SetState(InvestmentSellerState next)
    {
        InvestmentManager.instance.SetInvestmentSellerState(investmentConfig?.name, next);
        if (next == InvestmentSellerState.Loading)
            m_loadTimer = 1;
        storageProgressBarContainer?.SetActive(next is not (InvestmentSellerState.Idle or InvestmentSellerState.Entering));
        onSellerDroneStateChangeEvent.Raise(this);
    }
}
