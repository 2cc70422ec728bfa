using Moonforge.Engine.Input;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.UI;

public sealed class TextFieldTests : ScreenTest
{
    private readonly TextField _field;

    public TextFieldTests()
    {
        _field = Show("TextField").GetComponent<TextField>()!;
        Box("Elsewhere", Screen, 100, 100, y: 300);
    }

    [Fact]
    public void What_is_typed_goes_where_the_caret_stands()
    {
        Player.Type("lost");
        Player.Tap("TextField");
        Player.Type("Nll");
        Type(Key.Home, Key.Left, Key.Right);
        Player.Type("e");
        Assert.Equal("Nell", _field.Text);
        Type(Key.Backspace, Key.Delete, Key.End, Key.Right, Key.Delete, Key.Backspace);
        Assert.Equal("N", _field.Text);
        Type(Key.Backspace, Key.Backspace);
        Assert.Equal("", _field.Text);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_pasted_text_keeps_to_the_line_and_to_the_largest_length()
    {
        var changes = new List<string>();
        _field.Changed += changes.Add;
        _field.MaxLength = 8;
        Player.Tap("TextField");
        Player.Type("a\r\n\tb\u2028\u202Ec😀");
        Type(Key.Backspace);
        Player.Type("<b>defgh");
        Player.Type("i");
        Assert.Equal("abc<b>de", _field.Text);
        Assert.Equal(["abc<b>de"], Player.ReadTexts("TextField"));
        Assert.Equal(["abc😀", "abc", "abc<b>de"], changes.Distinct());
    }

    [Fact]
    public void The_caret_can_be_set_by_a_tap()
    {
        _field.Text = "Nell";
        Player.Tap("TextField");
        Player.Type("!");
        Assert.Equal("Nell!", _field.Text);

        // Shrunk until they fit, so that the tenth ends in the middle.
        _field.Text = new string('W', 20);
        Player.Tap("TextField");
        Player.Type(".");
        Assert.Equal("WWWWWWWWWW.WWWWWWWWWW", _field.Text);
    }

    [Fact]
    public void A_tap_elsewhere_or_escape_gives_the_keyboard_back()
    {
        var submitted = 0;
        _field.Submitted += () => submitted++;
        Player.Tap("TextField");
        Assert.True(_field.Caret!.ActiveSelf);
        Type(Key.Enter);
        Assert.False(Keyboard.WentUp(Key.Enter));
        Type(Key.Escape);
        Assert.False(Keyboard.WentUp(Key.Escape) || _field.Caret.ActiveSelf);
        Type(Key.Escape);
        Assert.True(Keyboard.WentUp(Key.Escape));

        Player.Tap("TextField");
        Player.Tap("Elsewhere");
        Type(Key.Enter);
        Player.Tap("TextField");
        _field.Object.SetActive(false);
        Type(Key.Enter);
        Assert.True(Keyboard.WentUp(Key.Enter));
        Assert.Equal(1, submitted);
    }

    private void Type(params Key[] keys) => Array.ForEach(keys, Player.Type);
}
