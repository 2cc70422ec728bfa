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
        if (!GameManager.IsReady() || Pointer.IsDown == m_mouseDown)
            return;
        m_mouseDown = Pointer.IsDown;
        if (m_mouseDown)
            m_mouseDownPosition = Pointer.Position;
        else
            OnRelease(m_mouseDownPosition, Pointer.Position);
    }

    /// <summary>For games that follow swipes over the whole screen; this one doesn't.</summary>
    private static void OnRelease(Vector2 downPosition, Vector2 upPosition) { }
}
