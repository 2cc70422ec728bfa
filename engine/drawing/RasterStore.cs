using System.Numerics;
using Moonforge.Engine.Scene;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// Keeps sprites as pixels for as long as they are needed. What has not been seen for a while goes first; what is on
/// screen never goes, so that a large scene costs memory rather than time.
/// </summary>
internal static class RasterStore
{
    /// <summary>Something that looks the same in so many frames has come to rest.</summary>
    private const int FramesToSettle = 3;

    private const int MostAsked = 4096;

    /// <summary>What a board with all its poses takes for each pixel of the window.</summary>
    private const int BytesToAPixel = 52;

    /// <summary>The area in pixels from which on a sprite is worth a thread of its own.</summary>
    private const int LargeArea = 48 * 48;

    private static readonly Dictionary<RasterKey, Raster> s_rasters = [];
    private static readonly Dictionary<RasterKey, (int Frame, int Count)> s_asked = [];
    private static readonly HashSet<RasterKey> s_missing = [];
    private static long s_nextSweep;

    private static long Most => Math.Max(Limit, (long)(Display.Column.Width * Display.Column.Height) * BytesToAPixel);

    /// <summary>How many bytes of pixels are kept before the oldest go; a large window, with its larger sprites, keeps more.</summary>
    public static long Limit { get; set; } = 64 << 20;

    public static long Bytes { get; private set; }

    /// <summary>Counts the frames that were drawn.</summary>
    public static int Frame { get; private set; }

    /// <summary>The pixels, if they are there.</summary>
    public static Raster? Find(in RasterKey key)
    {
        if (!s_rasters.TryGetValue(key, out var raster))
            return null;
        raster.LastUsed = Frame;
        return raster;
    }

    /// <summary>
    /// The pixels; null while a large sprite is still to be made. Then the picture must be drawn again after
    /// <see cref="MakeMissing"/>, which makes all that it needs side by side.
    /// </summary>
    public static Raster? Get(in RasterKey key)
    {
        if (Find(key) is { } raster)
            return raster;
        if (key.Slice > 0 || key.Area < LargeArea)
            return GetNow(key);
        s_missing.Add(key);
        return null;
    }

    public static Raster GetNow(in RasterKey key) =>
        Find(key) ?? Add(key, RasterMaker.Make(key, ColorFilters.Get(key.Tint, key.Grey), WholeFor(key)));

    /// <summary>The pixels of a sprite in a pose, if they are there or are worth making because the pose recurs.</summary>
    /// <param name="resting">The sprite's upright pixels.</param>
    /// <param name="pose">Turns them into those of the picture.</param>
    public static Raster? GetPose(in RasterKey key, Raster resting, Matrix3x2 pose, bool mustBe)
    {
        if (Find(key) is { } raster)
            return raster;
        return mustBe || Recurs(key)
            ? Add(key, RasterMaker.MakePose(key, ColorFilters.Get(key.Tint, key.Grey), WholeFor(key), resting, pose))
            : null;
    }

    /// <summary>Makes what a picture lacked, and tells whether it lacked anything.</summary>
    public static bool MakeMissing()
    {
        if (s_missing.Count == 0)
            return false;
        MakeSideBySide([.. s_missing.Select(key => (key, ColorFilters.Get(key.Tint, key.Grey)))]);
        s_missing.Clear();
        return true;
    }

    /// <summary>Whether a picture that isn't kept has been asked for in some frames on end.</summary>
    public static bool IsSettled(in RasterKey key)
    {
        var (frame, count) = s_asked.GetValueOrDefault(key);
        if (frame != Frame)
        {
            count = frame == Frame - 1 ? count + 1 : 1;
            s_asked[key] = (Frame, count);
        }
        if (count >= FramesToSettle)
            return s_asked.Remove(key);
        // There must be a next frame to find out.
        Redraw.Request();
        return false;
    }

    public static void EndFrame()
    {
        if (Bytes > Math.Max(Most, s_nextSweep))
            Sweep();
        if (s_asked.Count > MostAsked)
            s_asked.Clear();
        Frame++;
    }

    public static void Clear()
    {
        foreach (var raster in s_rasters.Values)
            raster.Dispose();
        s_rasters.Clear();
        s_asked.Clear();
        s_missing.Clear();
        Bytes = s_nextSweep = 0;
    }

    /// <summary>Whether a picture that isn't kept has been asked for before.</summary>
    private static bool Recurs(in RasterKey key) => !s_asked.TryAdd(key, (Frame, 1)) && s_asked.Remove(key);

    private static Raster? WholeFor(in RasterKey key) => key.Slice > 0 ? GetNow(key.ToWhole()) : null;

    private static Raster Add(in RasterKey key, Raster raster)
    {
        key.Sprite.Artwork.TellFailure();
        s_rasters[key] = raster;
        raster.LastUsed = Frame;
        Bytes += raster.Bytes;
        return raster;
    }

    private static void MakeSideBySide((RasterKey Key, SKColorFilter? Filter)[] wanted)
    {
        var made = new Raster[wanted.Length];
        Parallel.For(0, wanted.Length, i => made[i] = RasterMaker.Make(wanted[i].Key, wanted[i].Filter));
        for (var i = 0; i < made.Length; i++)
            Add(wanted[i].Key, made[i]);
    }

    private static void Sweep()
    {
        var old = s_rasters.Where(entry => entry.Value.LastUsed < Frame - 1).OrderBy(entry => entry.Value.LastUsed);
        foreach (var (key, raster) in old.ToList())
        {
            if (Bytes <= Most * 3 / 4)
                break;
            s_rasters.Remove(key);
            Bytes -= raster.Bytes;
            raster.Dispose();
        }
        // When all that is kept is needed, looking again would be in vain until a good deal more has come.
        s_nextSweep = Bytes + Most / 8;
    }
}
