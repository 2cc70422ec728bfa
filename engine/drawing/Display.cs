using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// The drawable area of the window, and the portrait column in it that the game uses. The column is always
/// <see cref="ReferenceWidth"/> units wide; its height in units follows the window.
/// </summary>
public static class Display
{
    public const float ReferenceWidth = 1080;

    /// <summary>A wider window than this (width by height) shows the column in its middle. The tallest dialog just fits in, with whoever speaks above it.</summary>
    private const float WidestColumn = 0.6f;

    /// <summary>The whole area in pixels.</summary>
    public static Vector2 PixelSize { get; private set; } = new(540, 960);

    /// <summary>The column in pixels, from the lower left corner of the window.</summary>
    public static Rect Column { get; private set; } = new(0, 0, 540, 960);

    /// <summary>Pixels to a unit.</summary>
    public static float Scale => Column.Width / ReferenceWidth;

    /// <summary>The column in units.</summary>
    public static Vector2 Size => new(ReferenceWidth, Column.Height / Scale);

    public static event Action? Resized;

    public static void SetPixelSize(int width, int height)
    {
        var column = MathF.Min(width, MathF.Round(height * WidestColumn));
        var size = new Vector2(width, height);
        if (size == PixelSize)
            return;
        PixelSize = size;
        Column = new Rect(MathF.Floor((width - column) / 2), 0, column, height);
        Redraw.Request();
        Resized.Raise();
    }
}
