using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Input;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Holds the board, which scrolls, and what lies around it.</summary>
public sealed partial class GameboardPanel : BaseBehaviour, IWheel
{
    private const float GAMEBOARD_MIN_HEIGHT = 1440;
    private const float GAMEBOARD_HEIGHT_PER_INVESTMENT = 390;
    private const float DEFAULT_SCROLL_ANIMATION_TIME = 0.33f;

    /// <summary>What a building's card takes up below it.</summary>
    private const float CARD_ROOM = 330;

    /// <summary>What the menu covers, once there is one.</summary>
    private const float MENU_ROOM = 210;

    /// <summary>What it takes above a building to keep the next card on its side clear of the buttons below the counters.</summary>
    private const float ROOM_ABOVE = 1050;

    /// <summary>As a share of the whole way. Nobody sees that it is another.</summary>
    private const float SAME_PLACE = 0.005f;

    public ScrollView? scrollRect;
    public SceneObject? scrollContent;

    private Tween? m_scrolling;
    private float m_scrollEnd;

    public Gameboard? gameboardInstance { get; private set; }

    /// <summary>The board moves by itself, and can't be dragged meanwhile.</summary>
    public bool animatingScroll => m_scrolling is { IsOver: false };

    public IEnumerator<Wait> Populate()
    {
        SceneObjectUtil.DestroyChildren(scrollContent, immediate: true);
        gameboardInstance = CreateGameboard();
        if (gameboardInstance != null)
            yield return gameboardInstance.StartSteps(gameboardInstance.Populate());
        scrollContent?.Height = CalculateScrollerHeight();
        EndScroll();
        m_isSkyOpen = false;
        if (PrestigeManager.instance.GetReadyForPrestige())
            OpenSky();
        scrollRect?.VerticalPosition = 1;
        PopulateHUD(s_full);
        ShowBoard(true);
        PlayMusic();
        if (!SessionManager.instance.WasUserLoggedOutOfQiro())
            TutorialManager.instance.TryTriggerFTUE();
        // Whoever is led from now on has fewer of them.
        topHUDPanel?.topPanelInstance?.RefreshQuests(forceRepopulateTrophyCells: false);
        yield return Wait.NextFrame;
    }

    public void ScrollToInvestment(string investmentName) => ScrollTo(gameboardInstance?.GetInvestmentLocatorByName(investmentName)?.Object);

    /// <summary>Brings a new building up only as far as it takes to see its card: the gate stays within reach.</summary>
    public void RevealInvestment(string investmentName)
    {
        var place = gameboardInstance?.GetInvestmentLocatorByName(investmentName)?.Object;
        if (place.Exists() && GetRoomBelow(place) < GetCardRoom())
            ScrollTo(place, GetCardRoom());
    }

    /// <summary>Brings a place into the middle of the view or somewhat lower, or so high above its lower edge, as far as the board goes.</summary>
    public void ScrollTo(SceneObject? place, float? height = null)
    {
        if (!place.Exists() || !scrollContent.Exists() || scrollRect is not { Viewport: { } view })
            return;
        var hidden = scrollContent.Height - view.Height;
        if (hidden <= 0)
            return;
        var below = scrollContent.ToLocal(place.Position).Y - scrollContent.LocalRect.Bottom;
        var end = ((below - (height ?? Math.Min(view.Height / 2, view.Height - ROOM_ABOVE))) / hidden).Clamp(0, 1);
        ScrollToPosition(end);
    }

    /// <summary>Shows a place for a while. What comes back puts the board where the player had it, unless it was moved since.</summary>
    public Action LookAt(SceneObject? place)
    {
        var start = scrollRect?.VerticalPosition ?? 1;
        ScrollTo(place);
        var (look, end) = (m_scrolling, m_scrollEnd);
        return () =>
        {
            if (animatingScroll ? m_scrolling == look : Math.Abs(scrollRect!.VerticalPosition - end) < SAME_PLACE)
                ScrollToPosition(start);
        };
    }

    private float GetCardRoom() => CARD_ROOM + (bottomHUDPanel is { Object.ActiveInTree: true } ? MENU_ROOM : 0);

    private float GetRoomBelow(SceneObject place) =>
        scrollRect?.Viewport is { } view ? view.ToLocal(place.Position).Y - view.LocalRect.Bottom : 0;

    protected override void OnCreated()
    {
        ViewManager.screenLoadedEvent += OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent += OnActiveScreenUnloaded;
        ViewManager.onhideLoadingPanel += OnLoadingPanelHidden;
        scrollRect?.Changed += OnScrolled;
    }

    protected override void OnDestroyed()
    {
        EndScroll();
        ViewManager.screenLoadedEvent -= OnScreenLoaded;
        ViewManager.activeScreenUnloadedEvent -= OnActiveScreenUnloaded;
        ViewManager.onhideLoadingPanel -= OnLoadingPanelHidden;
    }

    /// <summary>A level may have a board of its own.</summary>
    private Gameboard? CreateGameboard()
    {
        var name = "Gameboard_" + PrestigeManager.instance.GetActiveConfigBoardName();
        var prefabs = PrefabManager.instance;
        var prefab = prefabs.GetPrefab(name, suppressDebugLog: true) ?? prefabs.GetPrefab("Gameboard_Default", suppressDebugLog: true);
        if (prefab == null)
            Log.Warning($"Unable to get gameboard prefab {name}.", this);
        else if (prefab.GetComponent<Gameboard>() == null)
            Log.Warning($"{name} does not have a Gameboard component.", this);
        else
            return SceneObjectUtil.AddChild(scrollContent, prefab)?.GetComponent<Gameboard>();
        return null;
    }

    /// <summary>The way leads past all workshops, and past what there is to look at behind them.</summary>
    private float CalculateScrollerHeight() => GAMEBOARD_MIN_HEIGHT
        + (gameboardInstance?.generatorPlaceCount ?? 0) * GAMEBOARD_HEIGHT_PER_INVESTMENT;

    private static void PlayMusic()
    {
        if (PrestigeManager.instance.activeLevelConfig is { } level)
            AudioManager.instance.PlayMusic(EnumUtil.Parse<MusicName>(level.musicName));
    }

    private void ScrollToPosition(float end)
    {
        if (!scrollRect.Exists())
            return;
        m_scrolling?.Cancel();
        m_scrollEnd = end;
        scrollRect.Stop();
        scrollRect.Enabled = false;
        m_scrolling = Tween.Value(Object, scrollRect.VerticalPosition, end, DEFAULT_SCROLL_ANIMATION_TIME, position => scrollRect.VerticalPosition = position)
            .Ease(Easing.OutSine).OnDone(EndScroll);
    }

    private void EndScroll()
    {
        m_scrolling?.Cancel();
        m_scrolling = null;
        scrollRect?.Enabled = true;
    }
}
