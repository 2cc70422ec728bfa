using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Shop;
using Moonforge.Workers;

namespace Moonforge.Views;

/// <summary>
/// At most one screen lies over the board. The big ones are built once and kept; the others are built at each visit and
/// destroyed when they are left.
/// </summary>
public sealed partial class ViewManager
{
    private static readonly Type[] CACHED_SCREENS = [typeof(WorkerScreen), typeof(WorldMapScreen), typeof(ShopScreen)];

    /// <summary>Settings and messages can lead to these.</summary>
    private static readonly Type[] NAMED_SCREENS = [.. CACHED_SCREENS, typeof(MoreScreen)];

    private readonly Dictionary<Type, BaseScreen> m_cachedScreensByType = [];
    private Routine? m_unloading;

    /// <summary>The player leaves the screen for the board.</summary>
    public static event VoidDelegate? activeScreenWillUnloadEvent;

    /// <summary>The board is in view again.</summary>
    public static event VoidDelegate? activeScreenUnloadedEvent;

    /// <summary>A screen is about to be shown.</summary>
    public static event VoidBaseScreenDelegate? screenLoadedEvent;

    public bool loadingScreen { get; private set; }

    /// <summary>The screen over the board; none while the board itself is in view.</summary>
    public BaseScreen? activeScreen { get => field.Exists() ? field : null; private set; }

    /// <summary>The screen that the player goes to while the last one is being left.</summary>
    public BaseScreen? pendingActiveScreen { get; private set; }

    private ScreenPanel? screenPanel =>
        canvasPanel.Exists() && canvasPanel.screenPanel.Exists() ? canvasPanel.screenPanel : null;

    public void LoadScreen<T>(VoidBaseScreenDelegate? onLoadScreenCompleted = null)
        where T : BaseScreen =>
        LoadScreen(typeof(T), onLoadScreenCompleted);

    public void LoadScreenByName(string screenName, VoidBaseScreenDelegate? onLoadScreenCompleted = null)
    {
        if (Array.Find(NAMED_SCREENS, type => type.Name == screenName) is { } screenType)
            LoadScreen(screenType, onLoadScreenCompleted);
        else
            Log.Warning($"Cannot load screen; Unknown screen: {screenName}", this);
    }

    /// <summary>Goes back to the board.</summary>
    public void UnloadActiveScreen(VoidDelegate? onUnloadScreenCompleted = null)
    {
        activeScreenWillUnloadEvent.RaiseEach(handler => handler());
        if (loadingScreen)
            Log.Warning("Cannot unload active screen; already loading a screen.", this);
        else
            StartSteps(UnloadActiveScreenInternal(onUnloadScreenCompleted, deactivatePanel: true));
    }

    private void LoadScreen(Type screenType, VoidBaseScreenDelegate? onLoadScreenCompleted)
    {
        if (loadingScreen)
            Log.Warning("Cannot load screen; already loading a screen.", this);
        else
            StartSteps(LoadScreenInternal(screenType, onLoadScreenCompleted));
    }

    private IEnumerator<Wait> LoadScreenInternal(Type screenType, VoidBaseScreenDelegate? onLoadScreenCompleted)
    {
        if (screenPanel is not { } panel)
        {
            Log.Warning("Cannot load screen; canvasPanel or screenPanel is null.", this);
            yield break;
        }
        loadingScreen = true;
        try
        {
            if (m_unloading is { IsEnded: false })
                yield return m_unloading;
            var cached = m_cachedScreensByType.GetValueOrDefault(screenType);
            var isReady = cached.Exists();
            var screen = isReady ? cached : panel.AddScreen(screenType);
            if (screen == null)
            {
                Log.Warning("Cannot load screen; newScreen is null.", this);
                yield break;
            }
            if (m_cachedScreensByType.ContainsKey(screenType))
                m_cachedScreensByType[screenType] = screen;

            screenLoadedEvent.RaiseEach(handler => handler(screen));
            panel.Object.SetActive(true);
            if (isReady)
                screen.Object.SetActive(true);
            else
                yield return StartSteps(screen.Populate());
            ResetGameboardPosition();
            onLoadScreenCompleted.RaiseEach(handler => handler(screen));
            pendingActiveScreen = screen;
            if (activeScreen != screen)
                yield return StartSteps(UnloadActiveScreenInternal(null, deactivatePanel: false));
            activeScreen = screen;
        }
        finally
        {
            pendingActiveScreen = null;
            loadingScreen = false;
        }
    }

    /// <summary>Takes the active screen away. Whoever asks while that is under way waits for the same end.</summary>
    private IEnumerator<Wait> UnloadActiveScreenInternal(VoidDelegate? onCompleted, bool deactivatePanel)
    {
        if (m_unloading is not { IsEnded: false })
            m_unloading = StartSteps(TakeActiveScreenAway(deactivatePanel));
        if (!m_unloading.IsEnded)
            yield return m_unloading;
        if (screenPanel is not { Object.ActiveInTree: true })
            ResetGameboardPosition();
        if (pendingActiveScreen == null)
            activeScreenUnloadedEvent.RaiseEach(handler => handler());
        onCompleted.RaiseEach(handler => handler());
    }

    private IEnumerator<Wait> TakeActiveScreenAway(bool deactivatePanel)
    {
        if (activeScreen is not { } screen)
            yield break;
        if (m_cachedScreensByType.ContainsKey(screen.GetType()))
        {
            screen.Object.SetActive(false);
        }
        else
        {
            yield return StartSteps(screen.Unpopulate());
            screen.Object.Destroy();
        }
        activeScreen = null;
        if (deactivatePanel)
            screenPanel?.Object.SetActive(false);
    }

    /// <summary>
    /// Builds the screens that are kept, in place of those that were kept before. Whoever looked at a screen while the game
    /// restarted finds the board.
    /// </summary>
    private IEnumerator<Wait> CacheScreens()
    {
        if (activeScreen != null)
            yield return StartSteps(UnloadActiveScreenInternal(null, deactivatePanel: true));
        foreach (var screen in m_cachedScreensByType.Values.Where(screen => screen.Exists()).ToArray())
        {
            yield return StartSteps(screen.Unpopulate());
            screen.Object.Destroy();
        }
        m_cachedScreensByType.Clear();
        if (screenPanel == null)
            yield break;
        foreach (var screenType in CACHED_SCREENS)
            yield return StartSteps(CacheScreen(screenType));
    }

    private IEnumerator<Wait> CacheScreen(Type screenType)
    {
        if (m_cachedScreensByType.ContainsKey(screenType))
        {
            Log.Warning($"Cannot cache screen {screenType.Name}; screen is already cached", this);
            yield break;
        }
        if (screenPanel?.AddScreen(screenType) is not { } screen)
            yield break;
        yield return StartSteps(screen.Populate());
        m_cachedScreensByType[screenType] = screen;
        screen.Object.SetActive(false);
    }

    private void ResetGameboardPosition()
    {
        if (GetGameboardPanel() is { } gameboardPanel)
            gameboardPanel.Object.AnchoredPosition = default;
    }
}
