using System.Numerics;
using Halvix;

namespace Moonforge.Board;

/// <summary>The way along the road: from stop to stop, with a turn between each two.</summary>
public sealed partial class CollectorDrone
{
    /// <summary>The stop before the first one.</summary>
    private const int HOME = -1;

    private Vector2 m_origin;
    private Vector2 m_midpoint;
    private Vector2 m_destination;
    private float m_moveTime;
    private float travellingTimer;
    private bool m_pastMidpoint;

    /// <summary>The stop where it is or goes to; -1 is its home.</summary>
    public int currentPathIndex { get; private set; } = HOME;

    private void GoHome()
    {
        currentPathIndex = HOME;
        if (gameboard is { collectorDroneLocators.Count: > 0, collectorDroneCornerLocators.Count: > 0, collectorDroneSellerLocators.Count: > 1 })
            Object.LocalPosition = GetStop(HOME);
        else
            Log.Warning("Unable to find locators for collecting.", this);
        StopWalking();
    }

    /// <summary>A move takes the same time, however long its way is.</summary>
    private void WalkTo(int pathIndex)
    {
        m_origin = Object.LocalPosition;
        m_midpoint = GetTurnAfter(Math.Min(currentPathIndex, pathIndex));
        m_destination = GetStop(pathIndex);
        m_moveTime = moveTime;
        m_pastMidpoint = false;
        currentPathIndex = pathIndex;
        Face(m_origin, m_midpoint);
    }

    /// <summary>True when it has arrived. What is left of the time belongs to the next move.</summary>
    private bool Walk(float seconds)
    {
        travellingTimer += seconds;
        if (travellingTimer >= m_moveTime)
        {
            travellingTimer -= m_moveTime;
            Object.LocalPosition = m_destination;
            return true;
        }
        var halves = 2 * travellingTimer / m_moveTime;
        if (halves > 1 && !m_pastMidpoint)
        {
            m_pastMidpoint = true;
            Face(m_midpoint, m_destination);
        }
        Object.LocalPosition = halves > 1
            ? Vector2.Lerp(m_midpoint, m_destination, halves - 1)
            : Vector2.Lerp(m_origin, m_midpoint, halves);
        return false;
    }

    private void StopWalking()
    {
        travellingTimer = 0;
        spriteAnimator?.SetTrigger(AnimatorParameterNames.STOP_WALK);
    }

    private void Face(Vector2 from, Vector2 to) => spriteAnimator?.SetTrigger((to.X >= from.X, to.Y > from.Y) switch
    {
        (true, true) => AnimatorParameterNames.WALK_RIGHT_UP,
        (true, false) => AnimatorParameterNames.WALK_RIGHT_DOWN,
        (false, true) => AnimatorParameterNames.WALK_LEFT_UP,
        (false, false) => AnimatorParameterNames.WALK_LEFT_DOWN,
    });

    private Vector2 GetStop(int pathIndex) =>
        (pathIndex == HOME ? gameboard!.collectorDroneSellerLocators[1] : gameboard!.collectorDroneLocators[pathIndex]).Object.LocalPosition;

    private Vector2 GetTurnAfter(int pathIndex) =>
        (pathIndex == HOME ? gameboard!.collectorDroneSellerLocators[0] : gameboard!.collectorDroneCornerLocators[pathIndex]).Object.LocalPosition;
}
