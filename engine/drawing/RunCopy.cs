using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Copies a resting raster into the picture, pixel on pixel. Most of a sprite is either full or empty; only the rest must
/// be mixed with what lies below. So each line is kept as runs of these three, which saves a third of a board's time. Loops
/// over pixels are compiled at full speed from the start, with all that they call: until they are "hot", a dialog has long
/// opened, and a quiet scene takes a minute.
/// </summary>
internal static unsafe class RunCopy
{
    /// <summary>Shorter runs aren't worth telling apart.</summary>
    private const int Shortest = 8;

    /// <summary>Kept, since sprites are turned into pixels all the time while the board is scrolled.</summary>
    [ThreadStatic]
    private static List<int>? t_runs;

    private enum Kind
    {
        Empty,
        Full,
        Mixed,
    }

    /// <summary>
    /// The runs of all lines: where each ends, in steps of four, with its kind in the lowest two bits. Before them stands
    /// where each line begins.
    /// </summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static int[] Find(uint* pixels, int width, int height)
    {
        var runs = t_runs ??= [];
        runs.Clear();
        CollectionsMarshal.SetCount(runs, height);
        for (var y = 0; y < height; y++, pixels += width)
        {
            var first = runs[y] = runs.Count;
            for (int x = 0, end; x < width; x = end)
            {
                var kind = KindOf(pixels[x]);
                end = x + 1;
                while (end < width && KindOf(pixels[end]) == kind)
                    end++;
                if (end - x < Shortest)
                    kind = Kind.Mixed;
                // Runs of one kind that have become neighbours are one.
                if (runs.Count > first && (runs[^1] & 3) == (int)kind)
                    runs.RemoveAt(runs.Count - 1);
                runs.Add(end << 2 | (int)kind);
            }
        }
        return [.. runs];
    }

    /// <param name="clip">The pixels of the picture that are drawn on, none of them beyond the raster.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void Draw(Raster raster, uint* picture, int stride, SKRectI clip, int left, int top, byte alpha)
    {
        var share = Vector256.Create((ushort)(alpha + (alpha >> 7)));
        int from = clip.Left - left, to = clip.Right - left;
        fixed (int* runs = raster.Runs)
        {
            for (var y = clip.Top - top; y < clip.Bottom - top; y++)
            {
                var run = runs + runs[y];
                var source = raster.Pixels + y * raster.Width;
                var target = picture + (top + y) * stride + left;
                for (int x = 0, end; x < to; x = end)
                {
                    end = *run >> 2;
                    var kind = (Kind)(*run++ & 3);
                    int start = Math.Max(x, from), count = Math.Min(end, to) - start;
                    if (count <= 0 || kind == Kind.Empty)
                        continue;
                    if (alpha == 255 && kind == Kind.Full)
                        new ReadOnlySpan<uint>(source + start, count).CopyTo(new Span<uint>(target + start, count));
                    else
                        Mix(source + start, target + start, count, share);
                }
            }
        }
    }

    /// <summary>Lays a colour, multiplied by its alpha, over an area.</summary>
    public static void Fill(uint color, uint* picture, int stride, SKRectI area)
    {
        var line = stackalloc uint[area.Width];
        new Span<uint>(line, area.Width).Fill(color);
        for (var y = area.Top; y < area.Bottom; y++)
            Mix(line, picture + y * stride + area.Left, area.Width, Vector256.Create((ushort)256));
    }

    private static Kind KindOf(uint pixel) => (pixel >> 24) switch { 0 => Kind.Empty, 255 => Kind.Full, _ => Kind.Mixed };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Mix(uint* source, uint* target, int count, Vector256<ushort> share)
    {
        var end = source + count;
        for (; source <= end - 8; source += 8, target += 8)
            Mix(Fade(Vector256.Load(source), share), Vector256.Load(target)).Store(target);
        var left = (int)(end - source);
        if (left > 0 && count >= 8)
        {
            // Once more the last eight, of which some are done.
            target += left - 8;
            var below = Vector256.Load(target);
            var isNew = Vector256.GreaterThanOrEqual(Vector256<uint>.Indices, Vector256.Create((uint)(8 - left)));
            Vector256.ConditionalSelect(isNew, Mix(Fade(Vector256.Load(end - 8), share), below), below).Store(target);
            return;
        }
        for (; source < end; source++, target++)
            *target = Mix(Fade(Vector256.CreateScalarUnsafe(*source), share), Vector256.CreateScalarUnsafe(*target)).ToScalar();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<uint> Fade(Vector256<uint> color, Vector256<ushort> share)
    {
        var even = Vector256.Create(0x00FF00FFu);
        return ((color & even).AsUInt16() * share).AsUInt32() >> 8 & even | ((color >> 8 & even).AsUInt16() * share).AsUInt32() & ~even;
    }

    /// <summary>Eight pixels over eight others, the blue and red parts apart from the green and alpha ones.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static Vector256<uint> Mix(Vector256<uint> color, Vector256<uint> below)
    {
        var even = Vector256.Create(0x00FF00FFu);
        var clear = Vector256.Create(256u) - (color >> 24);
        var spread = (clear | clear << 16).AsUInt16();
        var one = ((below & even).AsUInt16() * spread).AsUInt32() >> 8 & even;
        var other = ((below >> 8 & even).AsUInt16() * spread).AsUInt32() & ~even;
        return color + (one | other);
    }
}
