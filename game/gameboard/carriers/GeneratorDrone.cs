using System.Numerics;
using Halvix;
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>Carries one load out of a workshop to the table beside it. Between two trips it isn't seen.</summary>
public class GeneratorDrone : BaseInvestmentDrone
{
    /// <summary>How close is there.</summary>
    private const float DISTANCE_EPSILON = 0.1f;

    private Vector2 m_startPoint;
    private Vector2 m_storagePoint;
    private Vector2 m_destination;
    private float m_moveSpeed;

    public enum State
    {
        Idle,
        Gather,
        GoToStorage,
        Deposit,
        ReturnToStart,
    }

    public State state { get; private set; }

    protected virtual string walkToStorageTrigger => AnimatorParameterNames.WALK_RIGHT;

    protected virtual string walkBackTrigger => AnimatorParameterNames.WALK_LEFT;

    public override void Populate(BaseInvestmentLocator investmentLocator, int droneIndex, InvestmentConfig investmentConfig)
    {
        m_startPoint = FindPoint(investmentLocator, 0, "start");
        m_storagePoint = FindPoint(investmentLocator, 1, "storage");
        base.Populate(investmentLocator, droneIndex, investmentConfig);
    }

    public override void ResetTrip()
    {
        base.ResetTrip();
        state = State.Idle;
        Object.LocalPosition = m_startPoint;
        SetVisible(false);
    }

    protected override void Work(float seconds)
    {
        if (state != State.Idle && Walk(seconds))
            ChangeState();
    }

    /// <summary>To take something up or put it down takes no time.</summary>
    protected override void ChangeState()
    {
        state = state == State.ReturnToStart ? State.Idle : state + 1;
        switch (state)
        {
            case State.Idle:
                SetVisible(false);
                EndTrip();
                break;
            case State.Gather:
                ModifyStash(GetMaxCapacity());
                ChangeState();
                break;
            case State.GoToStorage:
                SetVisible(true);
                WalkTo(m_storagePoint, walkToStorageTrigger);
                break;
            case State.Deposit:
                investmentLocator!.ModifyStorage(stashAmount);
                ResetStash();
                ChangeState();
                break;
            case State.ReturnToStart:
                WalkTo(m_startPoint, walkBackTrigger);
                break;
        }
    }

    /// <summary>Both ways together take the time of one move; without such a time it is there at once.</summary>
    private void WalkTo(Vector2 destination, string trigger)
    {
        m_destination = destination;
        m_moveSpeed = moveTime > 0 ? 2 * Vector2.Distance(m_startPoint, m_storagePoint) / moveTime : float.MaxValue;
        spriteAnimator?.SetTrigger(trigger);
    }

    /// <summary>True when it has arrived.</summary>
    private bool Walk(float seconds)
    {
        var way = m_destination - Object.LocalPosition;
        var step = m_moveSpeed * seconds;
        if (step >= way.Length() - DISTANCE_EPSILON)
        {
            Object.LocalPosition = m_destination;
            return true;
        }
        Object.LocalPosition += Vector2.Normalize(way) * step;
        return false;
    }

    private Vector2 FindPoint(BaseInvestmentLocator investmentLocator, int index, string name)
    {
        if (investmentLocator.investmentScenery?.GetDroneLocator(index) is { } locator)
            return locator.Object.LocalPosition;
        Log.Warning($"Unable to find locator for {name} point.", this);
        return Vector2.Zero;
    }
}
