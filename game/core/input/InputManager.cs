using System.Numerics;
using Moonforge.Engine.Input;

namespace Moonforge.Core;

/// <summary>Follows the pointer from press to release.</summary>
public sealed class InputManager : BaseManager<InputManager>
{
    private bool m_mouseDown;
    private Vector2 m_mouseDownPosition;

    protected override void OnUpdate()
    {
        if (!GameManager.IsReady())
            return;
        // A quick tap goes down and up within one frame.
        if (Pointer.WentDown && !m_mouseDown)
        {
            m_mouseDown = true;
            m_mouseDownPosition = Pointer.Position;
        }
        if (Pointer.WentUp && m_mouseDown)
        {
            m_mouseDown = false;
            OnRelease(m_mouseDownPosition, Pointer.Position);
        }
    }

    /// <summary>For games that follow swipes over the whole screen; this one doesn't.</summary>
    private static void OnRelease(Vector2 downPosition, Vector2 upPosition) { }
}
