/*
 * Checks the helpers that sit around a scrolling list: the limit on pulling it too far, the shades
 * at its edges, the scrollbar that fades, and the two handlers that rest animators during
 * movement. The tests share a view 1000 high with content 3000 high, so there are 2000 units to
 * scroll. VerticalPosition runs from 1 at the top to 0 at the bottom and goes beyond either end
 * when the list is pulled. Most tests set it directly, frame by frame; two use the simulated
 * player.
 */
using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class ScrollHelperTests : ScreenTest
{
    private readonly ScrollView _view;

    public ScrollHelperTests()
    {
        _view = Box("List", Screen, 600, 1000).AddComponent<ScrollView>();
        // Anchored to the top edge and as wide as the view, the content grows downwards when its
        // height changes.
        _view.Content = new SceneObject("Content", _view.Object)
        {
            AnchorMin = new Vector2(0, 1),
            AnchorMax = Vector2.One,
            Pivot = new Vector2(0.5f, 1),
            SizeDelta = new Vector2(0, 3000),
        };
    }

    [Fact]
    public void A_list_is_pulled_only_so_far_beyond_its_ends()
    {
        var limiter = _view.Object.AddComponent<ScrollRectElasticityLimiter>();
        limiter.scrollRect = _view;
        Player.Press("List");
        Player.Move(new Vector2(0, -800));
        // A pull of 800 gets only 0.05 beyond the top, which is 100 of the 2000 units.
        Assert.Equal(1.05f, _view.VerticalPosition, 4);
        Player.Release();
        Frames(60);
        Assert.Equal(1, _view.VerticalPosition);
    }

    /// <summary>
    /// A shade stands for content hidden on its side: at the top only below, in the middle on both
    /// sides. Content of 800 fits into the view, so it has no shade even at position 1.
    /// </summary>
    [Theory]
    [InlineData(3000, 1, 0, 1)]
    [InlineData(3000, 0.5f, 1, 1)]
    [InlineData(3000, 0, 1, 0)]
    [InlineData(800, 1, 0, 0)]
    public void A_list_is_shaded_where_it_goes_on(float length, float position, float above, float below)
    {
        var edges = _view.Object.AddComponent<ScrollEdges>();
        edges.moreAbove = Box("MoreAbove", _view.Object, 600, 96).GetComponent<Image>();
        edges.moreBelow = Box("MoreBelow", _view.Object, 600, 96).GetComponent<Image>();
        _view.Content!.Height = length;
        _view.VerticalPosition = position;
        Frames();
        Assert.Equal((above, below), (edges.moreAbove!.Color.A, edges.moreBelow!.Color.A));
    }

    [Fact]
    public void A_scrollbar_is_seen_while_the_list_moves()
    {
        var bar = Box("Bar", Screen, 20, 900, x: 400);
        bar.AddComponent<Scrollbar>().View = _view;
        var group = bar.AddComponent<CanvasGroup>();
        bar.AddComponent<HideScrollbarWhenInactive>();
        Frames(2);
        Assert.Equal(0, group.Alpha);

        // Neither a tiny step nor a jump from end to end is scrolling.
        _view.VerticalPosition = 0.995f;
        Frames(2);
        _view.VerticalPosition = -0.01f;
        Frames(2);
        Assert.Equal(0, group.Alpha);

        // One step is enough to bring the bar up. With no further movement it is full after 40
        // frames, half faded after 60 and gone after 90.
        _view.VerticalPosition = 0.5f;
        Frames(40);
        Assert.Equal(1, group.Alpha);
        Frames(20);
        Assert.InRange(group.Alpha, 0.1f, 0.9f);
        Frames(30);
        Assert.Equal(0, group.Alpha);
    }

    [Fact]
    public void Animators_rest_while_the_list_moves()
    {
        var running = new SceneObject("Running", _view.Content).AddComponent<Animator>();
        var stopped = new SceneObject("Stopped", _view.Content).AddComponent<Animator>();
        // Switched off before the handler has done anything. It must still be off at the end: the
        // handler may wake only the animators it put to rest itself.
        stopped.Enabled = false;
        var detector = _view.Object.AddComponent<ScrollRectMoveHandler>();
        var told = new List<string>();
        // Notes the animator's state at the moment of the call. Animators have to be off before
        // the begin callbacks run, and on again before the end callbacks do.
        detector.onBeginMoveCallbacks += () => told.Add($"begins, running: {running.Enabled}");
        detector.onEndMoveCallbacks += () => told.Add($"ends, running: {running.Enabled}");
        Frames(10);

        for (var i = 0; i < 30; i++)
        {
            // A step of 0.01 is 20 units a frame and counts as movement; the 0.0005 further down
            // is a single unit and doesn't.
            _view.VerticalPosition -= 0.01f;
            Frames();
        }
        Assert.True(detector.isMoving);

        // A slow drift is no movement.
        for (var i = 0; i < 30; i++)
        {
            _view.VerticalPosition -= 0.0005f;
            Frames();
        }
        Assert.Equal(["begins, running: False", "ends, running: True"], told);
        Assert.False(stopped.Enabled);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void The_drag_detector_knows_the_drag_and_says_what_it_does()
    {
        var detector = _view.Object.AddComponent<ScrollRectDragHandler>();
        Frames(10);
        Player.Press("List");
        // Spread over 20 frames, the drag moves 15 units in each, enough to be seen as movement.
        Player.Move(new Vector2(0, 300), frames: 20);
        Assert.True(detector.isDragging && detector.isMoving && detector.areAnimatorsDisabled);
        Frames(15);
        Player.Release();
        Frames(15);
        Assert.False(detector.isDragging || detector.isMoving || detector.areAnimatorsDisabled);
        // The pause before the release and the rest after it must not start a second movement, so
        // each message is there once and in this order.
        Assert.Equal(["Begin Move", "DisableAnimators", "End Move", "ReenableAnimators"], Entries.Select(entry => entry.Message));
    }
}
