using Halvix;
using Moonforge.Board;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Tutorials;

namespace Moonforge.Views;

/// <summary>The canvas of the board and of everything that lies over it, except for the dialogs.</summary>
public class CanvasPanel : BaseBehaviour
{
    private const float BLUR = 18;

    public GameboardPanel? gameboardPanel;

    public ScreenPanel? screenPanel;

    public LoadingPanel? loadingPanel;

    /// <summary>The scroll view that the board moves in.</summary>
    public ScrollView? scrollRect;

    public BlockerPanel? blockerPanel;

    /// <summary>Has the pointers that show the way to what is out of view.</summary>
    public PointerPanel? pointerPanel;

    public ToasterPanel? toasterPanel;

    public TooltipPanel? tooltipPanel;

    /// <summary>Keeps the edge of the screen free where the device can't use it.</summary>
    public SceneObject? deviceTopBuffer;

    public SceneObject? deviceBottomBuffer;

    public Canvas? canvas { get; private set; }

    public Camera? canvasCamera { get; private set; }

    public float GetWidth() => Object.Width;

    public float GetHeight() => Object.Height;

    public void TrySetTopBufferActive() => deviceTopBuffer?.SetActive(SystemInfoHelper.CanShowScreenTopBuffer());

    public void TrySetBottomBufferActive() => deviceBottomBuffer?.SetActive(SystemInfoHelper.CanShowScreenFooterBuffer());

    /// <summary>Draws the canvas sharp to the window, or blurred into a picture.</summary>
    public void SetBlurTarget(RenderTexture? texture)
    {
        if (!canvasCamera.Exists())
            return;
        canvasCamera.Enabled = true;
        canvasCamera.Target = texture;
        canvasCamera.Blur = texture == null ? 0 : BLUR;
    }

    /// <summary>Whether the sharp canvas is to be seen as well, as long as its blurred picture doesn't cover it.</summary>
    public void ShowBehindPicture(bool value) => canvasCamera?.ShowsInWindow = value;

    protected override void OnCreated()
    {
        FindParts();
        if (!gameboardPanel.Exists())
            Log.Error($"{GetType().Name} has an empty gameboardPanel!", this);
        if (!screenPanel.Exists())
            Log.Error($"{GetType().Name} has an empty screenPanel!", this);
    }

    protected override void OnStart()
    {
        gameboardPanel?.Object.SetActive(true);
        screenPanel?.Object.SetActive(false);
    }

    protected void FindParts()
    {
        canvas = Object.GetComponentsBelow<Canvas>(includeInactive: true).FirstOrDefault();
        canvasCamera = Object.GetComponentsBelow<Camera>(includeInactive: true).FirstOrDefault();
    }
}
