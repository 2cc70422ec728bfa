using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Gets a call into the picture, drawing on nothing but some of its pixels.</summary>
internal delegate void Painting(Surface on, in DrawCall call, SKRectI clip);

/// <summary>
/// Something to draw, with all that decides how it looks. A picture is first put together from these and then painted, so
/// that only those parts are painted which aren't the same as in the last one.
/// </summary>
internal struct DrawCall
{
    public Painting Paint;

    /// <summary>A raster, a picture, letters: something that never changes itself.</summary>
    public object? What;

    /// <summary>Turns pixels or units of that into pixels of the picture.</summary>
    public Matrix3x2 Place;

    /// <summary>Which part to draw, or where, before it is placed.</summary>
    public SKRect Area;

    /// <summary>Four numbers that the painting needs besides.</summary>
    public Vector4 Detail;

    /// <summary>Multiplies the colours, and its alpha all of them.</summary>
    public Color32 Tint;

    /// <summary>How far the colours are taken away, fully at 255.</summary>
    public byte Grey;

    /// <summary>The pixels that it reaches.</summary>
    public SKRectI Bounds;

    /// <summary>Where it is cut off softly.</summary>
    public SoftEdge? Edge;

    /// <summary>Nothing shows through within its bounds.</summary>
    public bool IsSolid;

    /// <summary>Would look a little different if only a part of it were painted.</summary>
    public bool IsWhole;

    /// <summary>A number for how and where it is drawn. What looks different has another one, but for once in millions of times.</summary>
    public readonly ulong Look
    {
        get
        {
            var sum = (ulong)RuntimeHelpers.GetHashCode(Paint) << 32 | (uint)RuntimeHelpers.GetHashCode(What);
            sum = Add(sum, (ulong)(Edge?.GetHashCode() ?? 0) << 32 | Unsafe.BitCast<Color32, uint>(Tint)) + Grey;
            return Add(Add(Add(Add(sum, Place), Area), Detail), Bounds);
        }
    }

    private static ulong Add<T>(ulong sum, in T value)
        where T : unmanaged
    {
        foreach (var part in MemoryMarshal.Cast<T, ulong>(new ReadOnlySpan<T>(in value)))
            sum = BitOperations.RotateLeft((sum ^ part) * 0x9E3779B97F4A7C15, 32);
        return sum;
    }
}
