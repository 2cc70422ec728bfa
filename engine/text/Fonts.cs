using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Moonforge.Engine.Text;

/// <summary>
/// The program's own font in its weights, and the system's for letters that it lacks. Everything works without any font
/// on the system.
/// </summary>
internal static class Fonts
{
    // By name, since looking a letter up through the system finds nothing on some machines.
    private static readonly string[] s_fallbackFamilies =
    [
        "Noto Sans CJK KR", "Noto Sans CJK JP", "Noto Sans KR", "Noto Sans JP", "NanumGothic", "Malgun Gothic",
        "Apple SD Gothic Neo", "Hiragino Sans", "Yu Gothic UI", "Yu Gothic", "MS Gothic", "Noto Sans", "Segoe UI Symbol",
        "DejaVu Sans",
    ];

    private static readonly SKTypeface[] s_own = [.. Enum.GetNames<FontWeight>().Select(LoadOwn)];
    private static readonly Lazy<SKTypeface[]> s_fallbacks = new(FindFallbacks);
    private static readonly Dictionary<SKTypeface, SKShaper> s_shapers = [];
    private static readonly Dictionary<(SKTypeface, float), SKFont> s_fonts = [];
    private static readonly Dictionary<int, SKTypeface?> s_foreign = [];

    /// <summary>The font that has a letter: the program's own wherever it does.</summary>
    public static SKTypeface For(int letter, FontWeight weight)
    {
        var own = s_own[(int)weight];
        if (letter < 0x250 || Has(own, letter))
            return own;
        if (!s_foreign.TryGetValue(letter, out var foreign))
            s_foreign[letter] = foreign = Array.Find(s_fallbacks.Value, typeface => Has(typeface, letter));
        return foreign ?? own;
    }

    public static SKFont Get(SKTypeface typeface, float pixels)
    {
        if (!s_fonts.TryGetValue((typeface, pixels), out var font))
        {
            font = new SKFont(typeface, pixels) { Subpixel = true, Edging = SKFontEdging.Antialias, Hinting = SKFontHinting.None };
            s_fonts[(typeface, pixels)] = font;
        }
        return font;
    }

    public static SKShaper GetShaper(SKTypeface typeface)
    {
        if (!s_shapers.TryGetValue(typeface, out var shaper))
            s_shapers[typeface] = shaper = new SKShaper(typeface);
        return shaper;
    }

    private static bool Has(SKTypeface typeface, int letter) => Get(typeface, 16).ContainsGlyph(letter);

    private static SKTypeface LoadOwn(string weight) =>
        SKTypeface.FromStream(typeof(Fonts).Assembly.GetManifestResourceStream(weight)!);

    private static SKTypeface[] FindFallbacks() =>
        [.. s_fallbackFamilies.Select(family => SKFontManager.Default.MatchFamily(family)).OfType<SKTypeface>()];
}
