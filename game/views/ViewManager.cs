using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Drawing;

namespace Moonforge.Views;

/// <summary>
/// Owns everything that the player sees: the board with its overlays, one screen above it, and the dialogs above them.
/// </summary>
public sealed partial class ViewManager : BaseManager<ViewManager>
{
    public const string SCREEN_CANVAS_SORTING = "UI - Screen";
    public const string GAMEBOARD_CANVAS_SORTING = "UI - Gameboard";
    public const string DIALOG_CANVAS_SORTING = "UI - Dialog";

    private const double USUAL_RATIO = 16.0 / 9.0;

    /// <summary>The scene's root canvas, below which both canvas panels are built.</summary>
    public SceneObject? mainCanvas;

    public CanvasPanel? portraitCanvasPrefab;

    public CanvasPanel? landscapeCanvasPrefab;

    public DialogCanvasPanel? dialogCanvasPrefab;

    public delegate void VoidDelegate();

    public delegate void VoidBaseScreenDelegate(BaseScreen screen);

    public static event VoidDelegate? onShowLoadingPanel;

    public static event VoidDelegate? onhideLoadingPanel;

    /// <summary>The board and its overlays.</summary>
    public CanvasPanel? canvasPanel { get; private set; }

    public DialogCanvasPanel? dialogCanvasPanel { get; private set; }

    public CanvasType canvasType { get; private set; }

    /// <summary>The blurred board behind a dialog.</summary>
    public RenderTexture? blurTexture { get; private set; }

    public bool initialized { get; private set; }

    /// <summary>Builds the canvases and shows the loading panel.</summary>
    public IEnumerator<Wait> PreInitialize()
    {
        if (!canvasPanel.Exists())
            CreateCanvasPanel();
        if (!dialogCanvasPanel.Exists())
        {
            dialogCanvasPanel = AddCanvasPanel(dialogCanvasPrefab);
            dialogCanvasPanel?.SetCamera(false);
        }
        if (!canvasPanel.Exists())
        {
            Log.Error($"{nameof(ViewManager)}: canvasPanel is null.", this);
            StopSteps();
            yield break;
        }
        CreateBlurTexture();
        ShowLoadingPanel();
        yield return Wait.NextFrame;
    }

    /// <summary>Fills the board, builds the screens that are kept, and lets the player see them.</summary>
    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        if (GetGameboardPanel() is { } gameboardPanel)
            yield return StartSteps(gameboardPanel.Populate());
        yield return StartSteps(CacheScreens());
        if (loadingPanel is { } panel)
            yield return panel.StartSteps(panel.WaitForTransition());
        HideLoadingPanel();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> PreReset(bool useDefaultBackground = true)
    {
        initialized = false;
        return PreInitialize();
    }

    public IEnumerator<Wait> Reset(bool initialize = true)
    {
        initialized = false;
        return initialize ? Initialize() : PreInitialize();
    }

    public CanvasType GetCanvasTypeToLoad() => PlatformUtil.isWeb ? CanvasType.Landscape : CanvasType.Portrait;

    public CanvasPanel? GetCanvasPanelPrefabToLoad(CanvasType canvasType) => canvasType switch
    {
        CanvasType.Portrait => portraitCanvasPrefab,
        CanvasType.Landscape => landscapeCanvasPrefab,
        _ => null,
    };

    protected override void OnCreated()
    {
        if (!mainCanvas.Exists())
            Log.Error($"{nameof(ViewManager)}: MainCanvas is null!", this);
    }

    protected override void OnDestroyed() => blurTexture?.Dispose();

    private void CreateCanvasPanel()
    {
        canvasType = GetCanvasTypeToLoad();
        var prefab = GetCanvasPanelPrefabToLoad(canvasType);
        if (!prefab.Exists())
        {
            Log.Error($"{nameof(ViewManager)}: CanvasPanel prefab to load is null.", this);
            return;
        }
        canvasPanel = AddCanvasPanel(prefab);
        if (canvasPanel == null)
            Log.Error($"{nameof(ViewManager)}: Unable to instantiate CanvasPanel.", this);
    }

    private T? AddCanvasPanel<T>(T? prefab)
        where T : CanvasPanel
    {
        var panel = SceneObjectUtil.AddChildComponent(mainCanvas, prefab);
        if (panel != null)
            panel.Object.Name = prefab!.Name;
        return panel;
    }

    /// <summary>As tall as the window for its width, and never less than the design's size.</summary>
    private void CreateBlurTexture()
    {
        var (width, height) = GetBlurTextureSize((double)Display.Column.Height / Display.Column.Width);
        if (blurTexture?.Width == width && blurTexture.Height == height)
            return;
        blurTexture?.Dispose();
        blurTexture = new RenderTexture(width, height);
    }

    internal static (int Width, int Height) GetBlurTextureSize(double ratio) => ratio > USUAL_RATIO
        ? (1080, (int)(ratio / USUAL_RATIO * 1920))
        : ((int)(USUAL_RATIO / ratio * 1080), 1920);
}
