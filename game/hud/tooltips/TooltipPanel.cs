using System.Numerics;
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Input;
using Moonforge.Engine.Values;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Explains a thing in a few words beside it, until the next tap.</summary>
public sealed class TooltipPanel : BaseBehaviour
{
    /// <summary>Between target and tooltip, and to the edge of the screen.</summary>
    private const float PADDING = 25;

    public TooltipWindow? tooltipWindowPrefab;

    private TooltipWindow? m_tooltipWindow;
    private Routine? m_showing;
    private bool m_isHiding;

    public void ShowTooltip(SceneObject target, string toolTip, TooltipAlignment alignment)
    {
        SetActive(true);
        m_showing?.Stop();
        m_tooltipWindow ??= SceneObjectUtil.AddChildComponent(Object, tooltipWindowPrefab);
        if (m_tooltipWindow is { } window)
            m_showing = StartSteps(InternalShowTooltip(window, target, toolTip, alignment));
    }

    public void HideTooltip()
    {
        m_isHiding = true;
        m_tooltipWindow?.Hide(() => SetActive(false));
    }

    protected override void OnUpdate()
    {
        if (PlatformUtil.isMobile && !m_isHiding && Pointer.WentDown)
            HideTooltip();
    }

    private IEnumerator<Wait> InternalShowTooltip(TooltipWindow window, SceneObject target, string text, TooltipAlignment alignment)
    {
        window.Reset(text);
        // The text's size is known then.
        yield return Wait.EndOfFrame;
        if (!target.Exists())
            yield break;
        var place = Object.ToLocal(target.ToWorld(target.LocalRect.Center)) + GetOffset((target.Size + window.Object.Size) / 2, alignment);
        if (ViewManager.instance.canvasType == CanvasType.Portrait)
            place.X = 0;
        window.Object.LocalPosition = KeepInside(place, window.Object.Size / 2);
        window.Show();
        m_isHiding = false;
    }

    private static Vector2 GetOffset(Vector2 distance, TooltipAlignment alignment) => alignment switch
    {
        TooltipAlignment.Top => new(0, distance.Y + PADDING),
        TooltipAlignment.Bottom => new(0, -distance.Y - PADDING),
        TooltipAlignment.Left => new(-distance.X - PADDING, 0),
        TooltipAlignment.Right => new(distance.X + PADDING, 0),
        _ => default,
    };

    private Vector2 KeepInside(Vector2 place, Vector2 halfSize)
    {
        var free = Object.LocalRect;
        return new(
            place.X.Clamp(free.Left + PADDING + halfSize.X, free.Right - PADDING - halfSize.X),
            place.Y.Clamp(free.Bottom + PADDING + halfSize.Y, free.Top - PADDING - halfSize.Y));
    }
}
