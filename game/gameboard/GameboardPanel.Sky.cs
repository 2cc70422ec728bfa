using System.Numerics;

namespace Moonforge.Board;

/// <summary>The sky above the gate. Until the ice lets go of its gem there is nothing to see up there.</summary>
public sealed partial class GameboardPanel
{
    private const float SKY_HEIGHT = 380;

    private bool m_isSkyOpen;

    /// <summary>Shows the ice, with room above it for what lies around the board.</summary>
    public void ScrollToBarrier()
    {
        OpenSky();
        ScrollTo(gameboardInstance?.barrierLocator?.Object);
    }

    /// <summary>Lets the board go on further up. What is in view stays in its place.</summary>
    private void OpenSky()
    {
        if (m_isSkyOpen || !gameboardInstance.Exists() || !scrollContent.Exists() || scrollRect is not { Viewport: { } view })
            return;
        m_isSkyOpen = true;
        var below = scrollRect.VerticalPosition * (scrollContent.Height - view.Height);
        scrollContent.Height += SKY_HEIGHT;
        // Its place stays 0, 0: from there the ground shakes.
        var board = gameboardInstance.Object;
        board.AnchorMin = board.AnchorMax = new Vector2(0.5f, 1 - SKY_HEIGHT / scrollContent.Height);
        scrollRect.VerticalPosition = below / (scrollContent.Height - view.Height);
    }
}
