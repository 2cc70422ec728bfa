using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.UI;

public sealed class ScrollViewTests : ScreenTest
{
    private readonly ScrollView _view;
    private readonly SceneObject _content;

    public ScrollViewTests()
    {
        _view = Box("List", Screen, 600, 1000).AddComponent<ScrollView>();
        _content = new SceneObject("Content", _view.Object)
        {
            AnchorMin = new Vector2(0, 1),
            AnchorMax = Vector2.One,
            Pivot = new Vector2(0.5f, 1),
            SizeDelta = new Vector2(0, 3000),
        };
        _view.Content = _content;
        Frames();
    }

    [Fact]
    public void The_content_follows_the_finger_from_where_the_drag_begins()
    {
        Player.Press("List");
        Player.Move(new Vector2(50, 20), frames: 1);
        Player.Move(new Vector2(50, 400), frames: 10);
        Assert.Equal(new Vector2(0, 400), _content.AnchoredPosition);
        Assert.Equal(1 - 400 / 2000f, _view.VerticalPosition, 4);

        // A rest before the release leaves no speed.
        Frames(30);
        Player.Release();
        Frames(10);
        Assert.Equal(400, _content.AnchoredPosition.Y, 0);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void After_a_flick_it_glides_on_alike_at_any_frame_rate(int rate)
    {
        Flick(rate, units: 300, seconds: 0.1f);
        var released = _content.AnchoredPosition.Y;
        Frames(rate / 2, 1.0 / rate);
        Assert.InRange(_content.AnchoredPosition.Y - released, 730, 860);
        Frames(rate * 3, 1.0 / rate);
        var rest = _content.AnchoredPosition.Y;
        Frames(1, 1.0 / rate);
        Assert.Equal(rest, _content.AnchoredPosition.Y);

        _view.NormalizedPosition = Vector2.One;
        _view.Inertia = false;
        Flick(rate, units: 300, seconds: 0.1f);
        released = _content.AnchoredPosition.Y;
        Frames(5);
        Assert.Equal(released, _content.AnchoredPosition.Y);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_wheel_leads_back_from_the_end_of_content_of_any_length(bool isPulledThere)
    {
        var stuck = new List<float>();
        for (var length = 1500f; length < 16000; length += 97.3f)
        {
            _view.Object.SizeDelta = new Vector2(600, 900 + length % 111.1f);
            _content.SizeDelta = new Vector2(0, length);
            _view.VerticalPosition = 0.01f;
            Frames();
            if (isPulledThere)
                Player.Drag("List", new Vector2(0, 400));
            else
                Player.Wheel("List", -12);
            Frames(60);
            Player.Wheel("List", 3);
            Frames(30);
            if (_view.VerticalPosition < 0.01f)
                stuck.Add(length);
        }
        Assert.Empty(stuck);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void Beyond_an_end_it_resists_and_swings_back(int rate)
    {
        Player.Press("List");
        Player.Move(new Vector2(0, -500));
        Assert.InRange(_content.AnchoredPosition.Y, -300, -150);
        Assert.InRange(_view.VerticalPosition, 1.05f, 1.2f);
        Frames(10);
        Player.Release();
        Frames(rate / 3, 1.0 / rate);
        Assert.Equal(0, _content.AnchoredPosition.Y, 0);
        Frames(rate / 3, 1.0 / rate);
        Assert.Equal(0, _content.AnchoredPosition.Y);

        _view.Elastic = false;
        Player.Drag("List", new Vector2(0, -500));
        Assert.Equal(0, _content.AnchoredPosition.Y);
    }

    [Fact]
    public void Changes_are_told_once_a_frame_whoever_makes_them()
    {
        var told = new List<float>();
        _view.Changed += position => told.Add(position.Y);
        Frames(3);
        _view.VerticalPosition = 0.5f;
        Assert.Equal(1000, _content.AnchoredPosition.Y);
        Frames(3);
        _content.AnchoredPosition = new Vector2(0, 2000);
        Frames(3);
        Assert.Equal([0.5f, 0], told);
    }

    [Fact]
    public void The_wheel_moves_it_and_stops_at_the_ends()
    {
        _view.Sensitivity = 150;
        Player.Wheel("List", -2);
        Frames(60);
        Assert.Equal(300, _content.AnchoredPosition.Y, 0);
        Player.Wheel("List", 5);
        Frames(60);
        Assert.Equal(0, _content.AnchoredPosition.Y);
    }

    [Fact]
    public void Short_content_rests_at_its_start()
    {
        _view.VerticalPosition = 0;
        _content.Height = 400;
        Frames(2);
        Assert.Equal(0, _content.AnchoredPosition.Y);
        Assert.Equal(1, _view.VerticalPosition);
        _view.VerticalPosition = 0.3f;
        Assert.Equal(0, _content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_locked_view_stays_and_others_can_hand_it_their_drags()
    {
        _view.Enabled = false;
        Player.Drag("List", new Vector2(0, 300));
        Assert.Equal(0, _content.AnchoredPosition.Y);

        _view.Enabled = true;
        _view.Vertical = false;
        Player.Drag("List", new Vector2(0, 300));
        Player.Wheel("List", -3);
        Assert.Equal(0, _content.AnchoredPosition.Y);
    }

    [Fact]
    public void A_scrollbar_shows_the_position_and_sets_it()
    {
        var bar = Box("Bar", Screen, 20, 900, x: 400).AddComponent<Scrollbar>();
        bar.View = _view;
        bar.Handle = new SceneObject("Handle", bar.Object);
        Frames();
        Assert.Equal(2f / 3, bar.Handle.AnchorMin.Y, 3);
        Assert.Equal(1, bar.Handle.AnchorMax.Y, 3);
        Player.Press("Bar");
        Player.Move(new Vector2(0, -300));
        Frames();
        Assert.Equal(0, _view.VerticalPosition, 3);
        Assert.Equal(0, bar.Handle.AnchorMin.Y, 3);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(60)]
    public void A_pager_rests_on_whole_pages_and_tells_when_they_move(int rate)
    {
        var pager = Box("Pager", Screen, 600, 500, y: -600).AddComponent<Pager>();
        pager.Content = new SceneObject("Pages", pager.Object) { AnchorMin = Vector2.Zero, AnchorMax = new Vector2(0, 1), Pivot = Vector2.Zero };
        var pages = Enumerable.Range(0, 3).Select(i => new SceneObject("Page" + i, pager.Content)).ToList();
        var told = new List<string>();
        pager.PageChangeStarted += () => told.Add("start");
        pager.PageChangeEnded += page => told.Add("end " + page);
        Frames(2, 1.0 / rate);
        Assert.Equal(new Vector2(600, 500), pages[2].Size);

        Player.Drag("Pager", new Vector2(-250, 0));
        Frames(rate / 2, 1.0 / rate);
        Assert.Equal(-600, pager.Content.AnchoredPosition.X);
        Player.Drag("Pager", new Vector2(-50, 0), frames: 30);
        Frames(rate / 2, 1.0 / rate);
        pager.GoTo(7);
        Frames(rate / 2, 1.0 / rate);
        Assert.Equal(0, pages[2].Position.X);
        Assert.Equal(["start", "end 1", "start", "end 1", "start", "end 2"], told);
    }

    private void Flick(int rate, float units, float seconds)
    {
        Player.Press("List");
        var frames = (int)MathF.Round(seconds * rate);
        for (var i = 0; i <= frames; i++)
        {
            Time.Advance(1.0 / rate - 1.0 / 60);
            Player.Move(new Vector2(0, units / frames), frames: 1);
        }
        Time.Advance(1.0 / rate - 1.0 / 60);
        Player.Release();
    }
}
