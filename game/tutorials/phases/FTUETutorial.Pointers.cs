using System.Numerics;
using Moonforge.Board;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>
/// Where the steps point. The way to a target that the board or the shop hides is shown from the edge behind which it
/// lies; a tap there brings it into view.
/// </summary>
public abstract partial class FTUETutorial
{
    /// <summary>The share of the view that counts as hidden at its lower and at its upper end.</summary>
    private const float SCROLL_POINTER_GAMEBOARD_MIN_PERCENTAGE = 0.02f;

    /// <summary>How far the round buttons reach in from the upper corners. A hand on them would seem to mean them.</summary>
    private static readonly Vector2 CORNER_BUTTONS = new(320, 410);

    /// <summary>Puts the board where the player had it.</summary>
    private Action? m_lookBack;

    /// <summary>The shop's, once it was open.</summary>
    private ScrollView? m_shopScrollRect;

    private static GameboardPanel? board => ViewManager.instance.GetGameboardPanel();

    private static SceneObject? pointerPanel => ViewManager.instance.canvasPanel?.pointerPanel?.Object;

    public override void RefreshNavPointer()
    {
        foreach (var step in m_activeSteps)
        {
            step.RefreshNavPointer();
            PlacePointers(step);
        }
    }

    public void ForceRefreshPointer() => RefreshNavPointer();

    /// <summary>
    /// What is spoken of can be seen, unless the player is just moving the board. What only the speaker covers is seen again
    /// without him.
    /// </summary>
    public void BringIntoSight(FTUETutorialStep step)
    {
        step.RefreshNavPointer();
        if (board is not { scrollRect.IsDragging: false } || !IsOnBoard(step.navPointer) || IsInSight(step.navPointer!, out _))
            return;
        var lookBack = board.LookAt(step.navPointer!.Object.Parent);
        if (IsInSight(step.navPointer, out _, besideSpeaker: false))
            m_lookBack ??= lookBack;
    }

    /// <summary>Nobody speaks any more.</summary>
    public void LookBack()
    {
        m_lookBack?.Invoke();
        m_lookBack = null;
    }

    private void PlacePointers(FTUETutorialStep step)
    {
        var pointer = step.navPointer;
        if (!pointer.Exists())
        {
            step.HideScrollPointer();
            return;
        }
        var (isOnBoard, edge) = (IsOnBoard(pointer), Vector2.Zero);
        var isInSight = !(isOnBoard || IsInShop(pointer)) || IsInSight(pointer, out edge);
        var isCovered = IsCovered(pointer, isOnBoard);
        pointer.SetVisible(isInSight && !isCovered);
        pointer.SetPointingUp(board?.topHUDPanel is { } panel && (pointer.Object.IsBelow(panel.Object) || (isOnBoard && ReachesPanel(pointer))));
        if (isInSight || isCovered || !pointer.Object.ActiveInTree)
            step.HideScrollPointer();
        else
            // Between the cards of the board, or it would seem to mean a price.
            step.ShowScrollPointer(pointerPanel!, isOnBoard ? edge with { X = pointerPanel!.LocalRect.Center.X } : edge, OnTutorialUIPointerClick);
    }

    /// <summary>A dialog lies over it, or a full screen over the board.</summary>
    private static bool IsCovered(TutorialUIPointer pointer, bool isOnBoard) =>
        (isOnBoard && ViewManager.instance.activeScreen != null)
        || (ViewManager.instance is { activeDialog: not null, canvasPanel: { } canvas } && pointer.Object.IsBelow(canvas.Object));

    private static bool IsOnBoard(TutorialUIPointer? pointer) =>
        pointer.Exists() && board?.scrollContent is { } content && pointer.Object.IsBelow(content);

    private bool IsInShop(TutorialUIPointer pointer) => m_shopScrollRect is { Content: { } content } && pointer.Object.IsBelow(content);

    /// <summary>Whether the panels around the board, and somebody who speaks, leave a place free; else the nearest that is.</summary>
    private static bool IsInSight(TutorialUIPointer pointer, out Vector2 nearest, bool besideSpeaker = true)
    {
        nearest = default;
        if (pointerPanel is not { } view)
            return true;
        var margin = view.Height * SCROLL_POINTER_GAMEBOARD_MIN_PERCENTAGE;
        var bottom = Math.Max(margin, GetHeight(board?.bottomHUDPanel?.bottomPanelInstance?.Object));
        if (besideSpeaker && ViewManager.instance.speech is NarratorDialog speech)
            bottom = Math.Max(bottom, speech.coveredHeight);
        var place = view.ToLocal(pointer.Object.Position);
        var besideButtons = place.X.Clamp(view.LocalRect.Left + CORNER_BUTTONS.X, view.LocalRect.Right - CORNER_BUTTONS.X);
        // The shade of the upper panel, in which nothing takes taps, goes on below it. So do the round buttons, which come with it.
        var shade = GetHeight(board?.topHUDPanel?.topPanelInstance?.shade);
        if (shade > 0 && besideButtons != place.X)
            shade = CORNER_BUTTONS.Y;
        nearest = new(place.X, place.Y.Clamp(view.LocalRect.Bottom + bottom, Math.Min(view.LocalRect.Top - Math.Max(margin, shade), GetUpperEdge(view))));
        if (nearest == place)
            return true;
        if (nearest.Y < place.Y)
            nearest.X = besideButtons;
        return false;
    }

    /// <summary>From above, the hand would lie over what is up there.</summary>
    private static bool ReachesPanel(TutorialUIPointer pointer) => pointerPanel is { } view && pointer.image is { } hand
        && view.ToLocal(pointer.Object.Position).Y + hand.LocalRect.Top > GetUpperEdge(view);

    /// <summary>Where the board goes below the panel.</summary>
    private static float GetUpperEdge(SceneObject view) => view.LocalRect.Top - GetHeight(board?.topHUDPanel?.topPanelInstance?.Object);

    private static float GetHeight(SceneObject? panel) => panel is { ActiveInTree: true } ? panel.Height : 0;

    private void OnScrollRectChanged(Vector2 position) => m_activeSteps.ForEach(PlacePointers);

    private void OnViewChanged()
    {
        ForceRefreshPointer();
        // What was just being told of may have been cut short.
        GuidedHud.Refresh();
    }

    private void OnScreenLoaded(BaseScreen screen)
    {
        if (screen is not ShopScreen shop)
            return;
        m_shopScrollRect?.Changed -= OnScrollRectChanged;
        m_shopScrollRect = shop.scrollRect;
        m_shopScrollRect?.Changed += OnScrollRectChanged;
    }

    private void OnTutorialUIPointerClick(TutorialUIPointer pointer)
    {
        var step = m_activeSteps.Find(step => step.scrollNavPointer == pointer);
        if (ViewManager.instance.activeScreen is ShopScreen shop)
            shop.MoveToShopCategory((step?.config as FTUETutorialShopStepConfig)?.shopCategory);
        else
            board?.ScrollTo(step?.navPointer?.Object.Parent);
    }
}
