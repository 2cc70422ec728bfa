using System.Runtime.CompilerServices;
using System.Runtime.Intrinsics;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Copies a resting raster into the picture, pixel on pixel. Most of a sprite is either full or empty; only the rest must
/// be mixed with what lies below. So each line is kept as runs of these three, which saves a third of a board's time. Loops
/// over pixels are compiled at full speed from the start: until they are "hot", a dialog has long opened.
/// </summary>
internal static unsafe class RunCopy
{
    /// <summary>Shorter runs aren't worth telling apart.</summary>
    private const int Shortest = 8;

    private enum Kind
    {
        Empty,
        Full,
        Mixed,
    }

    /// <summary>The runs of all lines: where each ends, in steps of four, with its kind in the lowest two bits.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static int[] Find(uint* pixels, int width, int height)
    {
        var runs = new List<int>();
        for (var y = 0; y < height; y++, pixels += width)
        {
            var first = runs.Count;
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

    public static void Draw(Raster raster, uint* picture, int stride, SKRectI clip, int left, int top)
    {
        int width = raster.Image!.Width, height = raster.Image.Height;
        int from = Math.Max(0, clip.Left - left), to = Math.Min(width, clip.Right - left);
        if (from >= to)
            return;
        fixed (int* runs = raster.Runs)
        {
            var run = runs;
            for (var y = 0; y < height && top + y < clip.Bottom; y++)
            {
                var isSeen = top + y >= clip.Top;
                var source = raster.Pixels + y * width;
                var target = picture + (top + y) * stride + left;
                for (int x = 0, end; x < width; x = end)
                {
                    end = *run >> 2;
                    var kind = (Kind)(*run++ & 3);
                    int start = Math.Max(x, from), count = Math.Min(end, to) - start;
                    if (!isSeen || count <= 0 || kind == Kind.Empty)
                        continue;
                    if (kind == Kind.Full)
                        new ReadOnlySpan<uint>(source + start, count).CopyTo(new Span<uint>(target + start, count));
                    else
                        Mix(source + start, target + start, count);
                }
            }
        }
    }

    private static Kind KindOf(uint pixel) => (pixel >> 24) switch { 0 => Kind.Empty, 255 => Kind.Full, _ => Kind.Mixed };

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void Mix(uint* source, uint* target, int count)
    {
        for (; count >= 8; count -= 8, source += 8, target += 8)
            Mix(Vector256.Load(source), Vector256.Load(target)).Store(target);
        for (; count > 0; count--, source++, target++)
            *target = Mix(Vector256.CreateScalarUnsafe(*source), Vector256.CreateScalarUnsafe(*target)).ToScalar();
    }

    /// <summary>Eight pixels over eight others, the blue and red parts apart from the green and alpha ones.</summary>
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
