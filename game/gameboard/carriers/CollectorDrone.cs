using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Walks down the road, takes what the workshops have, and brings it to the lodge.</summary>
public sealed partial class CollectorDrone : BaseInvestmentDrone
{
    public HitArea? tapArea;

    private float m_loadTimer;

    public InvestmentCollectorState state => InvestmentManager.instance.GetInvestmentCollectorState(investmentConfig?.name);

    /// <summary>Where the way back began.</summary>
    public int returnStartPathIdex { get; private set; }

    public double stashAmountOnReturnStart { get; private set; }

    /// <summary>Seconds that this trip has spent on each part.</summary>
    public float travelUnloadingTimer { get; private set; }

    public float travelReturningTimer { get; private set; }

    public float travelCollectingTimer { get; private set; }

    public float travelLoadingTimer { get; private set; }

    public override bool isWaitingForGoods =>
        state is InvestmentCollectorState.Idle or InvestmentCollectorState.Waiting && !HasGoodsAfter(currentPathIndex);

    private bool isFull => stashAmount >= GetMaxCapacity();

    public override void ResetTrip()
    {
        base.ResetTrip();
        GoHome();
        SetState(InvestmentCollectorState.Idle);
    }

    protected override void Work(float seconds)
    {
        switch (state)
        {
            case InvestmentCollectorState.Waiting when HasGoodsAfter(currentPathIndex):
                ChangeState();
                break;
            case InvestmentCollectorState.CollectFromGenerators:
                travelCollectingTimer += seconds;
                if (Walk(seconds))
                    ChangeState();
                break;
            case InvestmentCollectorState.Loading:
                travelLoadingTimer += seconds;
                m_loadTimer -= seconds;
                if (!HasGoodsAt(currentPathIndex) || (m_loadTimer <= 0 && !Load()))
                    ChangeState();
                break;
            case InvestmentCollectorState.ReturnToStart:
                travelReturningTimer += seconds;
                if (Walk(seconds))
                    ChangeState();
                break;
            case InvestmentCollectorState.Unloading:
                travelUnloadingTimer += seconds;
                m_loadTimer -= seconds;
                if (stashAmount <= 0 || (m_loadTimer <= 0 && !Unload()))
                    ChangeState();
                break;
        }
    }

    protected override void ChangeState()
    {
        switch (state)
        {
            case InvestmentCollectorState.Idle:
                returnStartPathIdex = 0;
                stashAmountOnReturnStart = 0;
                travelUnloadingTimer = travelReturningTimer = travelCollectingTimer = travelLoadingTimer = 0;
                SetState(InvestmentCollectorState.Waiting);
                break;
            case InvestmentCollectorState.Waiting:
            case InvestmentCollectorState.Loading when !isFull && HasGoodsAfter(currentPathIndex):
                SetState(InvestmentCollectorState.CollectFromGenerators);
                WalkTo(currentPathIndex + 1);
                break;
            // Nobody works at the first turn.
            case InvestmentCollectorState.CollectFromGenerators when currentPathIndex == 0:
                WalkTo(1);
                break;
            case InvestmentCollectorState.CollectFromGenerators:
                StopWalking();
                SetState(InvestmentCollectorState.Loading);
                break;
            case InvestmentCollectorState.Loading:
                returnStartPathIdex = currentPathIndex;
                stashAmountOnReturnStart = stashAmount;
                SetState(InvestmentCollectorState.ReturnToStart);
                WalkTo(currentPathIndex - 1);
                break;
            case InvestmentCollectorState.ReturnToStart when currentPathIndex > HOME:
                WalkTo(currentPathIndex - 1);
                break;
            case InvestmentCollectorState.ReturnToStart:
                StopWalking();
                SetState(InvestmentCollectorState.Unloading);
                break;
            case InvestmentCollectorState.Unloading:
                EndTrip();
                SetState(InvestmentCollectorState.Idle);
                break;
        }
    }

    /// <summary>Takes as much as a second allows. False when that was all, or all that there is room for.</summary>
    private bool Load()
    {
        m_loadTimer += 1;
        var generator = GetGeneratorIndex(currentPathIndex);
        var room = Math.Max(GetMaxCapacity() - stashAmount, 0);
        var taken = Math.Min(room, Math.Min(gameboard!.GetGeneratorStorage(generator), investmentLocator!.GetCurrentProductionSpeed()));
        ModifyStash(taken);
        gameboard.ModifyGeneratorStorage(generator, -taken);
        return !isFull && HasGoodsAt(currentPathIndex);
    }

    /// <summary>Puts down as much as a second allows. False when nothing is left.</summary>
    private bool Unload()
    {
        m_loadTimer += 1;
        var given = Math.Min(stashAmount, investmentLocator!.GetCurrentProductionSpeed());
        ModifyStash(-given);
        investmentLocator.ModifyStorage(given);
        return stashAmount > 0;
    }

    /// <summary>The workshop beside a stop. At an event the first one stands at the road's beginning, where nobody stops.</summary>
    private static int GetGeneratorIndex(int pathIndex) =>
        GameManager.instance.gameMode == GameMode.UserEvent ? pathIndex : pathIndex - 1;

    private bool HasGoodsAt(int pathIndex)
    {
        var generator = GetGeneratorIndex(pathIndex);
        return gameboard!.GetGeneratorStorage(generator) > 0 && gameboard.GetGeneratorResource(generator) == investmentLocator!.GetResource();
    }

    /// <summary>Whether the way on is worth it, as far as the road goes.</summary>
    private bool HasGoodsAfter(int pathIndex)
    {
        for (var next = Math.Max(pathIndex, 0) + 1; next < gameboard!.collectorDroneLocators.Count; next++)
        {
            if (HasGoodsAt(next))
                return true;
        }
        return false;
    }

    private void SetState(InvestmentCollectorState next)
    {
        if (next is InvestmentCollectorState.Loading or InvestmentCollectorState.Unloading)
            m_loadTimer = 1;
        // On the road he runs past things that are to be tapped.
        tapArea?.TakesPointers = next == InvestmentCollectorState.Idle;
        InvestmentManager.instance.SetInvestmentCollectorState(investmentConfig?.name, next);
    }
}
