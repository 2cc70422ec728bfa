/*
 * Checks how a Label measures, wraps, shrinks, aligns and draws its text, and how it finds links.
 * The constructor puts one label of 400 by 100 units on the screen; tests change it and then read
 * its preferred size or the pixels that Look finds in a picture of it. Look runs frames before it
 * takes the picture, and Ink keeps only the drawn area of its result. Areas are counted from the
 * label's middle, so its rectangle reaches from -200 to 200 across and from -50 to 50 upwards.
 */
using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Text;

public class LabelTests : ScreenTest
{
    private const string Sentence = "Some words that are far too many for the width of the label that they stand on";

    private readonly Label _label;

    public LabelTests()
    {
        _label = new SceneObject("Text", Screen).AddComponent<Label>();
        _label.Object.Size = new Vector2(400, 100);
    }

    [Fact]
    public void A_text_knows_its_size()
    {
        _label.Text = "Points";
        var (width, height) = (_label.PreferredWidth, _label.PreferredHeight);
        Assert.InRange(width, 80, 130);
        _label.Text = "Points Points";
        // Two words and the space between them are a little wider than twice one word, hence the
        // room up to 2.2.
        Assert.InRange(_label.PreferredWidth, width * 2, width * 2.2f);
        _label.Text = "One\nTwo";
        Assert.InRange(_label.PreferredHeight, height * 2, height * 2.3f);
        _label.UpperCase = true;
        _label.Text = "STRASSE";
        width = _label.PreferredWidth;
        // In upper case ß becomes two letters, SS, so this must measure exactly like STRASSE.
        _label.Text = "Straße";
        Assert.Equal(width, _label.PreferredWidth);
        _label.Text = "";
        Assert.Equal(0, _label.PreferredWidth);
        Assert.Equal(0, _label.PreferredHeight);
    }

    [Fact]
    public void A_wrapped_text_grows_in_height_only_and_breaks_alike_in_every_window()
    {
        _label.Text = Sentence;
        var line = _label.PreferredHeight;
        _label.Wraps = true;
        var height = _label.PreferredHeight;
        Assert.InRange(height, line * 3 - 1, line * 6);
        // The height is in units, so another window size must not move a line break.
        Display.SetPixelSize(777, 1400);
        Assert.Equal(height, _label.PreferredHeight);
        _label.Object.Width = 800;
        Assert.InRange(_label.PreferredHeight, line * 2 - 1, line * 3);
        // A text that may wrap still has to count as one line here, although the label is a tenth
        // narrower than the text prefers.
        _label.Object.Width = _label.PreferredWidth * 0.9f;
        Assert.Equal(line, _label.PreferredHeight);
        _label.Object.Width = 400;
        // At this width the text took about three lines or more above, so a height of two can only
        // come from the limit.
        _label.MaxLines = 2;
        Assert.InRange(_label.PreferredHeight, line * 2 - 1, line * 3);
        // Whoever grants two lines needn't say that it may wrap.
        _label.Wraps = false;
        Assert.InRange(_label.PreferredHeight, line * 2 - 1, line * 3);
    }

    [Theory]
    [InlineData("Go", false)]
    [InlineData("Benutzereinstellungen zurücksetzen", false)]
    [InlineData("Rather many words for a single line", false)]
    [InlineData(Sentence, true)]
    [InlineData("Donaudampfschifffahrtsgesellschaft und mehr", true)]
    [InlineData("<b>1,240</b> <color=#FFC857>lights</color> in the <u>forge</u> town, and a few more", true)]
    public void Nothing_is_cut_off_or_leaves_the_rectangle(string text, bool wraps)
    {
        _label.Text = text;
        _label.Wraps = wraps;
        // Ink is bounded by half the label's size on each side, and has to reach the middle from
        // all four sides, which an empty or misplaced drawing with an offset would not do.
        var (ink, pixels) = Look();
        Assert.InRange(ink.Left, -200, 0);
        Assert.InRange(ink.Right, 0, 200);
        Assert.InRange(ink.Bottom, -50, 0);
        Assert.InRange(ink.Top, 0, 50);
        // The last letter is there: when it can't be seen, less is drawn.
        _label.Text = $"{text[..^1]}<color=#00000000>{text[^1]}</color>";
        // The upper bound shows that the last letter had been drawn, the lower one that hiding it
        // didn't take the rest of the text along.
        Assert.InRange(Look().Pixels, pixels / 2, pixels - 1);
    }

    [Fact]
    public void Half_a_letter_as_of_a_name_cut_short_does_no_harm()
    {
        _label.Wraps = true;
        // Holds an accent with no letter before it, high surrogates without their second half and
        // a low surrogate on its own.
        _label.Text = "\u0301\uD83D\u00E9 Gus\uD83D\uD83Dko \uDE00";
        foreach (var width in new[] { 1, 60, 400 })
        {
            _label.Object.Width = width;
            Assert.True(_label.PreferredHeight > 0);
            // Measuring alone isn't enough: the broken characters must get through drawing too,
            // and a complaint from either fails the test below.
            Look();
        }
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_text_that_just_fits_the_lines_that_it_may_take_keeps_its_size()
    {
        _label.Text = "Everyone kept working. Almost everyone.";
        _label.Wraps = true;
        var free = Ink();
        Assert.InRange(free.Height, 50, 80);
        // The limit is set after the free size was taken, so the equal areas show that a limit
        // which is just kept doesn't shrink the letters.
        _label.MaxLines = 2;
        Assert.Equal(free, Ink());
    }

    [Fact]
    public void What_is_too_long_at_the_smallest_size_ends_early()
    {
        // Four sentences can't stand on one line of 400 units even in small letters, so the ink
        // fills the width and the rest is left out.
        _label.Text = string.Join(' ', Enumerable.Repeat(Sentence, 4));
        var ink = Ink();
        Assert.InRange(ink.Width, 350, 400);
        Assert.InRange(ink.Height, 8, 16);
        _label.Wraps = true;
        _label.MaxLines = 2;
        Assert.InRange(Ink().Height, 22, 32);
    }

    [Theory]
    [InlineData(Alignment.TopLeft, -1, 1)]
    [InlineData(Alignment.Center, 0, 0)]
    [InlineData(Alignment.BottomRight, 1, -1)]
    public void A_text_stands_where_it_is_aligned(Alignment alignment, int x, int y)
    {
        _label.Text = "H";
        _label.Alignment = alignment;
        var middle = Ink().Center;
        // TopLeft has x = -1 and y = 1, so the middle of the letter is expected near (-186, 31),
        // 14 units in from the left edge and 19 below the top.
        Assert.InRange(middle.X - x * 186, -5, 5);
        Assert.InRange(middle.Y - y * 31, -2, 2);
    }

    [Fact]
    public void Marks_take_no_room_and_a_link_is_found_where_it_stands()
    {
        _label.Text = "Read the terms";
        var width = _label.PreferredWidth;
        _label.Text = "<color=#FFC857>Read</color> <u><link=\"https://terms\">the terms</link></u>";
        Assert.Equal(width, _label.PreferredWidth, 2.0);
        Assert.Equal("Read the terms", _label.ShownText);
        // The text is as wide as width and centred on 0: five units in from the left is the
        // unlinked first word, five in from the right is the link. At a height of 45 the point is
        // above the line, so it hits nothing.
        Assert.Null(_label.LinkAt(new Vector2(-width / 2 + 5, 0)));
        Assert.Equal("https://terms", _label.LinkAt(new Vector2(width / 2 - 5, 0)));
        Assert.Null(_label.LinkAt(new Vector2(width / 2 - 5, 45)));
        // Angle brackets that form no known mark are shown as they are.
        _label.Text = "1 < 2 > 0 <Missing_Key>";
        Assert.Equal("1 < 2 > 0 <Missing_Key>", _label.ShownText);
    }

    [Fact]
    public void A_tapped_link_tells_its_id()
    {
        var tapped = new List<string>();
        _label.Text = "<link=terms>Terms</link>";
        _label.Object.AddComponent<TextLinks>().Clicked = tapped.Add;
        Frames();
        Player.Tap("Text");
        Assert.Equal(["terms"], tapped);
    }

    [Fact]
    public void A_changed_amount_leaves_hardly_any_garbage()
    {
        // The texts are made beforehand, so that formatting them isn't counted.
        var amounts = Enumerable.Range(0, 120).Select(i => $"{1000 + i:n0}").ToArray();
        using var picture = new RenderTexture(540, 960);
        // Twenty draws let one-time allocations happen first; the hundred after them may take 600
        // bytes each on average.
        Show(amounts.Take(20));
        var before = GC.GetAllocatedBytesForCurrentThread();
        Show(amounts.Skip(20));
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 * 600);

        void Show(IEnumerable<string> texts)
        {
            foreach (var text in texts)
            {
                _label.Text = text;
                Renderer.Draw(picture);
            }
        }
    }

    /// <summary>The area that is drawn on, in units from the middle of the label.</summary>
    private Rect Ink() => Look().Area;

    /// <summary>
    /// Returns the smallest rectangle around all pixels with an alpha of 100 or more, and their
    /// number. With no such pixel the rectangle is the default one.
    /// </summary>
    private (Rect Area, int Pixels) Look()
    {
        const int width = 480;
        const int height = 160;
        Frames();
        using var picture = PictureMaker.Of([_label.Object], new Rect(-width / 2, -height / 2, width, height));
        // The bounds start inside out, left at 480 and right at 0, so that the first pixel found
        // sets all four.
        var (left, right, bottom, top, pixels) = (width, 0, height, 0, 0);
        for (var i = 0; i < width * height; i++)
        {
            // Picture rows count from the top, while y grows upwards: row 0 is y = 159 and row 159
            // is y = 0.
            var (x, y) = (i % width, height - 1 - i / width);
            // Less is the soft edge of a letter.
            if (picture.PixelAt(x, i / width).A < 100)
                continue;
            (left, right) = (Math.Min(left, x), Math.Max(right, x + 1));
            (bottom, top) = (Math.Min(bottom, y), Math.Max(top, y + 1));
            pixels++;
        }
        // Shifts the origin from the picture's corner to its middle: a left bound of 40 becomes 40
        // - 240 = -200, the label's edge.
        return (pixels == 0 ? default : new Rect(left - width / 2, bottom - height / 2, right - left, top - bottom), pixels);
    }
}
