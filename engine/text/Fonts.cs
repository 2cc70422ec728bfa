using SkiaSharp;
using Topten.RichTextKit;

namespace Moonforge.Engine.Text;

/// <summary>
/// The program's own font in its weights, and the system's for letters that it lacks. Everything works without any font
/// on the system.
/// </summary>
internal sealed class Fonts : FontMapper, ICharacterMatcher
{
    private const char LastLatin = '\u024F';
    private const char LastCyrillic = '\u052F';
    private const char FirstSign = '\u2010';
    private const char LastSign = '\u20BF';

    // By name, since looking a letter up through the system finds nothing on some machines. Those for Japanese come
    // first: they hold Korean too, while the Korean ones write Japanese signs their own way.
    private static readonly string[] s_fallbackFamilies =
    [
        "Noto Sans CJK JP", "Noto Sans JP", "Hiragino Sans", "Yu Gothic UI", "Yu Gothic", "MS Gothic", "Noto Sans CJK KR",
        "Noto Sans KR", "NanumGothic", "Malgun Gothic", "Apple SD Gothic Neo", "Noto Sans", "Segoe UI", "Segoe UI Symbol",
        "Arial Unicode MS", "Droid Sans Fallback", "DejaVu Sans",
    ];

    private static readonly SKTypeface[] s_own = [.. Enum.GetNames<FontWeight>().Select(LoadOwn)];
    private static readonly LineShaper[] s_shapers = [.. s_own.Select(typeface => new LineShaper(typeface))];
    private static readonly Lazy<SKTypeface[]> s_fallbacks = new(FindFallbacks);
    private static readonly Dictionary<SKTypeface, SKFont> s_fonts = [];
    private static readonly Dictionary<int, SKTypeface?> s_foreign = [];

    public static SKFont Get(FontWeight weight, float pixels) => Get(s_own[(int)weight], pixels);

    /// <summary>A font to set letters with at once; the next caller gets the same one in another size.</summary>
    public static SKFont Get(SKTypeface typeface, float pixels)
    {
        if (!s_fonts.TryGetValue(typeface, out var font))
        {
            // A system's font may lack heavy letters.
            var isThin = typeface.FontWeight < (int)SKFontStyleWeight.SemiBold;
            s_fonts[typeface] = font = new SKFont(typeface)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.Slight,
                Embolden = isThin,
            };
        }
        font.Size = pixels;
        return font;
    }

    public static LineShaper GetShaper(FontWeight weight) => s_shapers[(int)weight];

    /// <summary>Whether the program's own font has all letters of a text, and they run from left to right.</summary>
    public static bool AreOwn(string text)
    {
        foreach (var letter in text)
        {
            if (!IsOwn(letter))
                return false;
        }
        return true;
    }

    public override SKTypeface TypefaceFromStyle(IStyle style, bool ignoreFontVariants) => s_own[style.FontWeight];

    public SKTypeface? MatchCharacter(
        string familyName, int weight, int width, SKFontStyleSlant slant, string[] languages, int letter)
    {
        if (!s_foreign.TryGetValue(letter, out var foreign))
            s_foreign[letter] = foreign = Array.Find(s_fallbacks.Value, typeface => Has(typeface, letter));
        return foreign;
    }

    private static bool IsOwn(char letter) => letter switch
    {
        < ' ' => false,
        <= LastLatin => true,
        <= LastCyrillic or (>= FirstSign and <= LastSign) => Has(s_own[0], letter),
        _ => false,
    };

    private static bool Has(SKTypeface typeface, int letter) => Get(typeface, 16).ContainsGlyph(letter);

    private static SKTypeface LoadOwn(string weight) =>
        SKTypeface.FromStream(typeof(Fonts).Assembly.GetManifestResourceStream(weight)!);

    private static SKTypeface[] FindFallbacks() =>
        [.. s_fallbackFamilies.Select(family => SKFontManager.Default.MatchFamily(family, SKFontStyle.Bold)).OfType<SKTypeface>()];
}
