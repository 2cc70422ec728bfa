using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.UI;

public sealed class ControlTests : ScreenTest
{
    [Fact]
    public void A_button_is_tapped_unless_it_or_a_group_around_it_is_locked()
    {
        var button = Box("Button", Screen, 200, 100).AddComponent<Button>();
        var taps = 0;
        button.Clicked += () => taps++;
        Player.Tap("Button");
        Player.Tap("Button");
        Assert.Equal(2, taps);

        button.Interactable = false;
        Player.Tap("Button");
        button.Interactable = true;
        var group = Screen.AddComponent<CanvasGroup>();
        group.Interactable = false;
        Player.Tap("Button");
        Assert.Equal(2, taps);
    }

    [Fact]
    public void A_pressed_button_gives_way_and_comes_back_to_its_place()
    {
        var button = Box("Button", Screen, 200, 100, x: 50);
        button.AddComponent<Button>();
        Player.Press("Button", frames: 5);
        Assert.Equal(new Vector2(50, -8), button.Position);
        Assert.Equal(97, (button.ToWorld(new Vector2(50, 0)) - button.ToWorld(new Vector2(-50, 0))).X, 3);

        // Whoever moves it meanwhile isn't disturbed.
        button.AnchoredPosition = new Vector2(60, 0);
        Player.Release();
        // It springs a little beyond, and rests again within a third of a second.
        Frames(8);
        Assert.True(button.Position.Y > 1);
        Frames(10);
        Assert.Equal(new Vector2(60, 0), button.Position);
        Assert.Equal(Matrix3x2.Identity, button.Give);
        Redraw.Take();
        Frames(2);
        Assert.False(Redraw.IsNeeded);

        Player.Tap("Button");
        Frames(3);
        Assert.True(button.Position.Y < -7);
        Frames(20);

        // A sprite that shows it lower takes only what stands on it along.
        var icon = new SceneObject("Icon", button);
        button.GetComponent<Button>()!.PressedSprite = new Sprite("Pressed", null, Vector2.One);
        Player.Press("Button", frames: 5);
        Assert.Equal((0, -8), (button.Position.Y, MathF.Round(icon.Position.Y)));
        button.SetActive(false);
        button.SetActive(true);
        Assert.Equal(0, icon.Position.Y);
    }

    [Fact]
    public void A_locked_button_looks_it_and_gets_back_the_colour_that_it_has_by_then()
    {
        var button = Box("Button", Screen, 200, 100).AddComponent<Button>();
        var image = button.GetComponent<Image>()!;
        button.LockedColor = Color.Black;
        button.Interactable = false;
        Frames();
        Assert.Equal(Color.Black, image.Color);

        image.Color = new Color(1, 0, 0);
        Frames();
        Assert.Equal(Color.Black, image.Color);

        button.Interactable = true;
        Frames();
        Assert.Equal(new Color(1, 0, 0), image.Color);
    }

    [Fact]
    public void A_locked_button_refuses_a_tap_but_not_one_too_many()
    {
        var button = Box("Button", Screen, 200, 100).AddComponent<Button>();
        var refusals = 0;
        Control.Refused += _ => refusals++;
        button.Clicked += () => button.Interactable = false;
        Player.Tap("Button");
        Player.Tap("Button");
        Assert.Equal(0, refusals);

        Frames(40);
        Player.Tap("Button");
        Assert.Equal(1, refusals);
        Frames();
        Assert.NotEqual(0, button.Object.Position.X);
        Frames(20);
        Assert.Equal(Matrix3x2.Identity, button.Object.Give);

        button.GivesWay = false;
        Player.Tap("Button");
        Assert.Equal(1, refusals);
    }

    [Fact]
    public void A_row_does_not_sink_when_the_finger_only_scrolls()
    {
        var list = Box("List", Screen, 600, 1000);
        list.AddComponent<ScrollView>().Content = new SceneObject("Content", list) { Size = new Vector2(600, 3000) };
        var row = Box("Row", list.Children[0], 600, 120).AddComponent<Button>();
        var sunk = 0;
        Control.Sank += _ => sunk++;
        Player.Drag("Row", new Vector2(0, 200), frames: 3);
        Player.Drag("Row", new Vector2(0, -200), frames: 3);
        Frames(10);
        Assert.Equal(0, sunk);

        Player.Tap("Row");
        Assert.Equal(1, sunk);
        Player.Press("Row", frames: 10);
        Assert.Equal(2, sunk);
        Player.Release();

        // What is raised answers at once.
        row.PressedSprite = new Sprite("Pressed", null, Vector2.One);
        Player.Press("Row", frames: 1);
        Assert.Equal(3, sunk);
    }

    [Fact]
    public void A_copied_button_calls_the_operation_of_its_own_copy()
    {
        var template = SceneObject.CreateTemplate("Dialog");
        template.Size = new Vector2(500);
        var dialog = template.AddComponent<TestDialog>();
        var button = new SceneObject("Button", template) { Size = new Vector2(100) };
        button.AddComponent<Image>();
        button.AddComponent<Button>().OnClick = TemplateCall.Find(button, "Choose(yes)");

        var copy = template.Copy(Screen);
        Player.Tap("Button");
        Assert.Equal("yes", copy.GetComponent<TestDialog>()!.Choice);
        Assert.Null(dialog.Choice);
        Assert.Null(TemplateCall.Find(button, "Choose"));
        Assert.Null(TemplateCall.Find(button, "Hidden"));
    }

    [Fact]
    public void Of_the_toggles_in_a_group_one_is_on()
    {
        Screen.AddComponent<ToggleGroup>();
        var first = Box("First", Screen, 100, 100, x: -200).AddComponent<Toggle>();
        var second = Box("Second", Screen, 100, 100, x: 200).AddComponent<Toggle>();
        first.OnMark = new SceneObject("Mark", first.Object);
        first.IsOn = true;
        var changes = new List<bool>();
        first.Changed += changes.Add;

        Player.Tap("Second");
        Assert.Equal((false, true), (first.IsOn, second.IsOn));
        Assert.False(first.OnMark.ActiveSelf);
        Player.Tap("First");
        Player.Tap("First");
        Assert.True(first.IsOn);
        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void Slider_keeps_its_value_when_its_ends_are_set_later()
    {
        var slider = Box("Slider", Screen, 400, 50).AddComponent<Slider>();
        slider.Value = 5;
        slider.Maximum = 10;
        Assert.Equal((5, 0.5f), (slider.Value, slider.Share));
        slider.Minimum = 8;
        Assert.Equal(8, slider.Value);
    }

    [Theory]
    [InlineData(Direction.LeftToRight, 100, 0, 7, 0, 0.7f)]
    [InlineData(Direction.RightToLeft, 100, 0, 3, 0.7f, 1)]
    [InlineData(Direction.BottomToTop, 0, 100, 7, 0, 0.7f)]
    public void A_slider_follows_the_finger_and_fills_up(Direction direction, float x, float y, float value, float from, float to)
    {
        var slider = Box("Slider", Screen, 400, 400).AddComponent<Slider>();
        slider.Direction = direction;
        slider.Maximum = 10;
        slider.WholeNumbers = true;
        slider.Fill = new SceneObject("Fill", slider.Object);

        Player.Drag("Slider", new Vector2(x, y) * 0.9f);
        Assert.Equal(value, slider.Value);
        var axis = direction == Direction.BottomToTop ? 1 : 0;
        Assert.Equal((from, to), (slider.Fill.AnchorMin[axis], slider.Fill.AnchorMax[axis]));

        slider.Value = 99;
        Assert.Equal(10, slider.Value);
    }

    private sealed class TestDialog : Component
    {
        public string? Choice { get; private set; }

        public void Choose(string choice) => Choice = choice;

        private void Hidden() => Choice = "hidden";
    }
}
