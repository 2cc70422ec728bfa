using Moonforge.Engine.Scene;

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

    private static readonly Dictionary<RasterKey, Raster> s_rasters = [];
    private static readonly Dictionary<RasterKey, (int Frame, int Count)> s_asked = [];
    private static long s_nextSweep;

    /// <summary>How many bytes of pixels are kept before the oldest go.</summary>
    public static long Limit { get; set; } = 64 << 20;

    public static long Bytes { get; private set; }

    /// <summary>Counts the frames that were drawn.</summary>
    public static int Frame { get; private set; }

    public static Raster? Find(in RasterKey key)
    {
        if (!s_rasters.TryGetValue(key, out var raster))
            return null;
        raster.LastUsed = Frame;
        return raster;
    }

    public static Raster Add(in RasterKey key, Raster raster)
    {
        s_rasters[key] = raster;
        raster.LastUsed = Frame;
        Bytes += raster.Bytes;
        return raster;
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
        if (Bytes > Math.Max(Limit, s_nextSweep))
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
        Bytes = s_nextSweep = 0;
    }

    private static void Sweep()
    {
        var old = s_rasters.Where(entry => entry.Value.LastUsed < Frame - 1).OrderBy(entry => entry.Value.LastUsed);
        foreach (var (key, raster) in old.ToList())
        {
            if (Bytes <= Limit * 3 / 4)
                break;
            s_rasters.Remove(key);
            Bytes -= raster.Bytes;
            raster.Dispose();
        }
        // When all that is kept is needed, looking again would be in vain until a good deal more has come.
        s_nextSweep = Bytes + Limit / 8;
    }
}
