using System.Numerics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>What a graphic needs while it draws itself. One context serves a whole picture.</summary>
public sealed class DrawContext
{
    internal SKCanvas Canvas { get; set; } = null!;

    /// <summary>Turns points of the graphic's object (y up) into pixels of the picture (y down).</summary>
    public Matrix3x2 ToPixels { get; set; }

    /// <summary>The groups' alpha, multiplied.</summary>
    public float Alpha { get; set; } = 1;
}
