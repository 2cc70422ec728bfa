/*
 * Turns marked text into a flat list of pieces, each with one look. Parse walks the matches of
 * Mark in order and keeps the current look in next, adding the text before a mark while the old
 * look still holds. Marks needn't be nested neatly, since colour, weight, underline and link
 * change independently.
 */
using System.Text.RegularExpressions;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Text;

/// <summary>
/// Splits a text at its marks: &lt;color=#RRGGBB&gt;, &lt;b&gt;, &lt;u&gt; and &lt;link=id&gt; until they are closed, and
/// &lt;sprite=Name&gt; for a picture as high as the letters. Anything else in angle brackets is text.
/// </summary>
internal static partial class Markup
{
    public static TextPiece[] Parse(string text, FontWeight weight)
    {
        if (!text.Contains('<'))
            return text == "" ? [] : [new TextPiece(text, weight)];
        var pieces = new List<TextPiece>();
        var colors = new Stack<Color?>();
        var next = new TextPiece("", weight);
        var start = 0;
        foreach (Match mark in Mark().Matches(text))
        {
            AddText(text[start..mark.Index]);
            start = mark.Index + mark.Length;
            var value = mark.Groups["value"].Value;
            switch (mark.Groups["name"].Value)
            {
                case "color":
                    // The outer colour is saved even when the value can't be read, so that each
                    // closing mark takes off just its own entry.
                    colors.Push(next.Color);
                    next = next with { Color = Color.TryParse(value, out var color) ? color : next.Color };
                    break;
                case "/color":
                    next = next with { Color = colors.TryPop(out var outer) ? outer : null };
                    break;
                case "b" or "/b":
                    // Bold isn't counted as colours are: the first closing mark brings back the
                    // text's own weight, however many opened it.
                    next = next with { Weight = mark.Value == "<b>" ? FontWeight.ExtraBold : weight };
                    break;
                case "u" or "/u":
                    next = next with { IsUnderlined = mark.Value == "<u>" };
                    break;
                case "link" or "/link":
                    // A closing mark carries no value, so it ends the link.
                    next = next with { Link = value == "" ? null : value };
                    break;
                case "sprite":
                    pieces.Add(next with { Sprite = SpriteLibrary.Get(value) });
                    break;
            }
        }
        AddText(text[start..]);
        return [.. pieces];

        void AddText(string part)
        {
            // Marks that touch have empty text between them, which makes no piece.
            if (part != "")
                pieces.Add(next with { Text = part });
        }
    }

    [GeneratedRegex("""<(?<name>/?(?:color|link|b|u)|sprite)(?:="?(?<value>[^">]*)"?)?>""")]
    private static partial Regex Mark();
}
