/*
 * Finds the main camera and works out positions between scene objects. The two scrolling methods
 * share GetOffset, which measures from the child to the content in the scroll view's own space:
 * ScrollToChild writes that offset as the content's position, SnapToChildVertical turns it into a
 * share of the hidden height. Missing objects end a scroll or clamp without a change.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Views;

/// <summary>Places things by other things, and scrolls to them.</summary>
public static class UIUtil
{
    private const string MAIN_CAMERA = "MainCamera";

    public static Camera? GetMainCamera()
    {
        // Looked up by tag on each call; nothing is cached, so a replaced camera is found the next
        // time.
        var camera = SceneTree.FindTagged(MAIN_CAMERA)?.GetComponent<Camera>();
        if (camera == null)
            Log.Warning($"Cannot get main camera; cannot find game object with tag \"{MAIN_CAMERA}\".");
        return camera;
    }

    /// <summary>Moves a child sideways until it lies within its parent.</summary>
    public static void ClampToParentX(SceneObject? parent, SceneObject? child)
    {
        if (!parent.Exists() || !child.Exists())
            return;
        // With a parent from -100 to 100 and a child from -20 to 20, an x of 95 puts the right
        // edge at 115, so x becomes 80. A child wider than its parent that sticks out on both
        // sides is aligned on the right, as that side is tested first.
        var x = child.AnchoredPosition.X;
        if (parent.LocalRect.Right < child.LocalRect.Right + x)
            x = parent.LocalRect.Right - child.LocalRect.Right;
        else if (parent.LocalRect.Left > child.LocalRect.Left + x)
            x = parent.LocalRect.Left - child.LocalRect.Left;
        child.AnchoredPosition = new Vector2(x, child.AnchoredPosition.Y);
    }

    /// <summary>The anchored position at which one rectangle lies over the pivot of another, wherever both stand.</summary>
    public static Vector2 GetPositionRelative(SceneObject from, SceneObject to) =>
        to.AnchoredPosition + to.ToLocal(from.Position);

    public static void ScrollToChild(ScrollView? scrollView, SceneObject? child, bool forceUpdateCanvases)
    {
        // The order matters: later tests read objects that earlier ones have found to exist. The
        // first failure gives the message.
        var missing = !scrollView.Exists() ? "scroll rect is null."
            : !scrollView.Content.Exists() ? "scroll rect content is null."
            : !child.Exists() ? "child rect transform is null."
            : !scrollView.Horizontal && !scrollView.Vertical ? "Horizontal or Vertical must be selected on scroll rect."
            : null;
        if (missing != null)
        {
            Log.Warning("Cannot scroll to child; " + missing);
            return;
        }
        // Waiting layout has to run before positions are read, or the offset is that of the old
        // layout.
        if (forceUpdateCanvases)
            LayoutQueue.Run();
        var offset = GetOffset(scrollView!, child!);
        var position = scrollView!.Content!.AnchoredPosition;
        // An axis that the view doesn't scroll keeps its position.
        scrollView.Content.AnchoredPosition =
            new Vector2(scrollView.Horizontal ? offset.X : position.X, scrollView.Vertical ? offset.Y : position.Y);
    }

    /// <summary>Scrolls up or down until a child is at the top, or near the middle. Content that fits stays where it is.</summary>
    public static void SnapToChildVertical(ScrollView? scrollView, SceneObject? child, bool forceUpdateCanvases, bool centerChild)
    {
        if (!scrollView.Exists() || !scrollView.Vertical || !scrollView.Content.Exists() || scrollView.Viewport is not { } viewport || !child.Exists())
            return;
        if (forceUpdateCanvases)
            LayoutQueue.Run();
        var hidden = scrollView.Content.Height - viewport.Height;
        // This also keeps a zero or negative height out of the division below.
        if (hidden <= 0)
            return;
        // 1 is the top and 0 the bottom. With content of 1000, a viewport of 400 and an offset of
        // 450, hidden is 600 and place 150, which gives 0.25; centred, place is 350, about 0.58.
        // With an offset of 150, centring gives 650 / 600, which is clamped to 1.
        var place = hidden - GetOffset(scrollView, child).Y + (centerChild ? viewport.Height / 2 : 0);
        scrollView.VerticalPosition = (place / hidden).Clamp(0, 1);
    }

    /// <summary>
    /// Both points are brought into the scroll view's space before subtracting, as their own local
    /// positions may have different parents.
    /// </summary>
    private static Vector2 GetOffset(ScrollView scrollView, SceneObject child) =>
        scrollView.Object.ToLocal(scrollView.Content!.Position) - scrollView.Object.ToLocal(child.Position);
}
