using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Text;

/// <summary>
/// Splits a text at its marks: &lt;color=#RRGGBB&gt;, &lt;b&gt; and &lt;link=id&gt; until they are closed, and
/// &lt;sprite=Name&gt; for a picture as high as the letters. Anything else in angle brackets is text.
/// </summary>
internal static class Markup
{
    public static List<TextPiece> Parse(string text, FontWeight weight)
    {
        var pieces = new List<TextPiece>();
        var colors = new Stack<Color>();
        var (bold, link, start, at) = (0, (string?)null, 0, 0);
        while ((at = text.IndexOf('<', at)) >= 0)
        {
            var end = text.IndexOf('>', at);
            if (end < 0)
                break;
            var mark = text[(at + 1)..end];
            if (!IsMark(mark))
            {
                at++;
                continue;
            }
            AddText(text[start..at]);
            Apply(mark);
            start = at = end + 1;
        }
        AddText(text[start..]);
        return pieces;

        void Apply(string mark)
        {
            var value = mark[(mark.IndexOf('=') + 1)..].Trim('"');
            if (mark.StartsWith("color=", StringComparison.Ordinal))
                colors.Push(Color.TryParse(value, out var color) ? color : Color.White);
            else if (mark == "/color")
                colors.TryPop(out _);
            else if (mark is "b" or "/b")
                bold = Math.Max(0, bold + (mark == "b" ? 1 : -1));
            else if (mark.StartsWith("link=", StringComparison.Ordinal))
                link = value;
            else if (mark == "/link")
                link = null;
            else
                AddSprite(value);
        }

        void AddText(string part)
        {
            if (part != "")
                pieces.Add(new TextPiece(part, CurrentColor(), bold > 0 ? FontWeight.ExtraBold : weight, link, null));
        }

        void AddSprite(string name) => pieces.Add(new TextPiece("", null, weight, link, SpriteLibrary.Get(name)));

        Color? CurrentColor() => colors.TryPeek(out var color) ? color : null;
    }

    private static bool IsMark(string mark) => mark is "b" or "/b" or "/color" or "/link"
        || mark.StartsWith("color=", StringComparison.Ordinal)
        || mark.StartsWith("link=", StringComparison.Ordinal)
        || mark.StartsWith("sprite=", StringComparison.Ordinal);
}
