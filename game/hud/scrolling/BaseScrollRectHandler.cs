using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>Reports when the scroll view on its object starts and stops moving, and can rest the animators meanwhile.</summary>
public abstract class BaseScrollRectHandler : Component
{
    private const float UPDATE_INTERVAL = 0.1f;

    public Action? onBeginMoveCallbacks;
    public Action? onEndMoveCallbacks;

    /// <summary>The least change of the normalised position between two samples that counts as moving.</summary>
    public float moveThreshold;

    private List<Animator> m_disabledAnimators = [];
    private double m_lastUpdateTime;

    public ScrollView? scrollRect { get; private set; }

    public Vector2 lastPosition { get; private set; }

    public bool isMoving { get; private set; }

    public bool areAnimatorsDisabled { get; private set; }

    protected abstract bool disablesAnimators { get; }

    protected override void OnStart()
    {
        scrollRect = GetComponent<ScrollView>();
        if (scrollRect == null)
            return;
        lastPosition = scrollRect.NormalizedPosition;
        m_lastUpdateTime = Clock.RealTime;
    }

    protected override void OnUpdate()
    {
        var now = Clock.RealTime;
        if (!scrollRect.Exists() || now - m_lastUpdateTime <= UPDATE_INTERVAL)
            return;
        var position = scrollRect.NormalizedPosition;
        var change = Vector2.Abs(position - lastPosition);
        var moves = change.X >= moveThreshold || change.Y >= moveThreshold;
        if (moves && !isMoving)
            BeginMove();
        else if (!moves && isMoving)
            EndMove();
        lastPosition = position;
        m_lastUpdateTime = now;
    }

    protected virtual void BeginMove()
    {
        isMoving = true;
        if (disablesAnimators)
            DisableAnimators();
        onBeginMoveCallbacks.Raise();
    }

    protected virtual void EndMove()
    {
        isMoving = false;
        if (disablesAnimators)
            ReenableAnimators();
        onEndMoveCallbacks.Raise();
    }

    protected virtual void DisableAnimators()
    {
        if (areAnimatorsDisabled)
        {
            Log.Warning("Animators are already disabled.", this);
            return;
        }
        m_disabledAnimators = [.. Object.GetComponentsBelow<Animator>().Where(animator => animator.Enabled)];
        m_disabledAnimators.ForEach(animator => animator.Enabled = false);
        areAnimatorsDisabled = true;
    }

    protected virtual void ReenableAnimators()
    {
        if (!areAnimatorsDisabled)
        {
            Log.Warning("Animators were not disabled.", this);
            return;
        }
        foreach (var animator in m_disabledAnimators.Where(animator => animator.Exists()))
            animator.Enabled = true;
        m_disabledAnimators.Clear();
        areAnimatorsDisabled = false;
    }
}
