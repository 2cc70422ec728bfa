using System.Numerics;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// A part of the scene that is drawn as one, in tree order. A canvas below another one is drawn in its place, unless
/// it overrides the sorting: then it lies among all canvases by layer and order, for drawing and for the pointer.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>Takes the column's size, so that what it holds fills the window.</summary>
    public bool FillsDisplay
    {
        get;
        set
        {
            field = value;
            if (IsActiveAndEnabled)
                FitDisplay();
        }
    }

    public bool OverridesSorting { get; set => Set(ref field, value); }

    public string SortingLayer { get; set => Set(ref field, value); } = "Default";

    public int Order { get; set => Set(ref field, value); }

    /// <summary>Who draws this canvas; none means the one of the canvas above, or the window itself.</summary>
    public Camera? Camera { get; set => Set(ref field, value); }

    /// <summary>At the top, or sorted on its own.</summary>
    public bool IsSorted => OverridesSorting || Above == null;

    /// <summary>The camera that draws this canvas, from here upwards.</summary>
    public Camera? DrawingCamera => Camera.Exists() ? Camera : Above?.DrawingCamera;

    /// <summary>The canvases that the window shows and that sort among each other, from the back to the front.</summary>
    public static IReadOnlyList<Canvas> InOrder => CanvasList.InWindow;

    private Canvas? Above => Object.Parent?.GetComponentInParents<Canvas>();

    /// <summary>A scene point in pixels of the window, from its lower left corner.</summary>
    public Vector2 WorldToScreen(Vector2 worldPoint) =>
        DrawingCamera?.WorldToScreen(worldPoint) ?? worldPoint * Display.Scale + Display.Column.Center;

    /// <summary>The point of the scene that a pixel of the window shows, if this canvas is looked at.</summary>
    public Vector2 ScreenToWorld(Vector2 screenPoint) =>
        DrawingCamera?.ScreenToWorld(screenPoint) ?? (screenPoint - Display.Column.Center) / Display.Scale;

    protected internal override void OnCreated() => Display.Resized += FitDisplay;

    protected internal override void OnEnabled()
    {
        CanvasList.Add(this);
        FitDisplay();
    }

    protected internal override void OnDisabled() => CanvasList.Remove(this);

    protected internal override void OnDestroyed() => Display.Resized -= FitDisplay;

    private void FitDisplay()
    {
        if (FillsDisplay)
            Object.Size = Display.Size;
    }

    protected override void OnValueChanged() => Redraw.Request();
}
