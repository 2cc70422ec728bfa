using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Text;

public class LabelTests : SceneTest
{
    private readonly Label _label;

    public LabelTests()
    {
        _label = new SceneObject("Text").AddComponent<Label>();
        _label.Object.Size = new Vector2(400, 100);
    }

    [Fact]
    public void A_text_knows_its_size()
    {
        _label.Text = "Points";
        var (width, height) = (_label.PreferredWidth, _label.PreferredHeight);
        Assert.InRange(width, 80, 130);
        _label.Text = "Points Points";
        Assert.InRange(_label.PreferredWidth, width * 2, width * 2.2f);
        _label.Text = "One\nTwo";
        Assert.Equal(height * 2, _label.PreferredHeight, 0.01);
        _label.Text = "";
        Assert.Equal(0, _label.PreferredWidth);
    }

    [Fact]
    public void A_wrapped_text_grows_in_height_only()
    {
        _label.Text = "Some words that are far too many for the width of the label that they stand on";
        var line = _label.PreferredHeight;
        _label.Wraps = true;
        Assert.InRange(_label.PreferredHeight, line * 3 - 1, line * 6);
        _label.Object.Width = 800;
        Assert.InRange(_label.PreferredHeight, line * 2 - 1, line * 3);
    }

    [Fact]
    public void Marks_take_no_room_and_a_link_is_found_where_it_stands()
    {
        _label.Text = "Read the terms";
        var width = _label.PreferredWidth;
        _label.Text = "<color=#FFC857>Read</color> <link=terms>the terms</link>";
        Assert.Equal(width, _label.PreferredWidth, 2.0);
        Assert.Null(_label.LinkAt(new Vector2(-width / 2 + 5, 0)));
        Assert.Equal("terms", _label.LinkAt(new Vector2(width / 2 - 5, 0)));
        Assert.Null(_label.LinkAt(new Vector2(width / 2 - 5, 45)));
        _label.Text = "1 < 2 > 0";
        Assert.InRange(_label.PreferredWidth, 100, 180);
    }
}
