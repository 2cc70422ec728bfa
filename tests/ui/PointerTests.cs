using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.UI;

public sealed class PointerTests : ScreenTest
{
    private readonly List<string> _heard = [];

    [Fact]
    public void A_tap_goes_to_the_topmost_object_that_takes_it()
    {
        var panel = Listen<ClickListener>(Box("Panel", Screen, 600, 600));
        Box("Picture", panel, 100, 100);
        Listen<ClickListener>(Box("Inner", panel, 100, 100, x: 200));

        Player.Tap("Picture");
        Player.Tap("Inner");
        Assert.Equal(["click Panel", "click Inner"], Take());
    }

    [Theory]
    [InlineData("in front", false)]
    [InlineData("in front, lets pointers through", true)]
    [InlineData("in front, in a group that lets pointers through", true)]
    [InlineData("in front, inactive", true)]
    [InlineData("in front, but shrunk to nothing", true)]
    [InlineData("in front, but masked there", true)]
    [InlineData("behind, but on a higher layer", false)]
    [InlineData("in front, but drawn in a picture", true)]
    public void What_is_drawn_last_is_hit_first(string cover, bool isReached)
    {
        var button = Listen<ClickListener>(Box("Button", Screen, 100, 100));
        var other = AddCanvas("Other");
        var box = Box("Cover", other, 300, 300);
        switch (cover)
        {
            case "in front, lets pointers through":
                box.GetComponent<Image>()!.TakesPointers = false;
                break;
            case "in front, in a group that lets pointers through":
                other.AddComponent<CanvasGroup>().TakesPointers = false;
                break;
            case "in front, inactive":
                box.SetActive(false);
                break;
            case "in front, but shrunk to nothing":
                box.LocalScale = Vector2.Zero;
                break;
            case "in front, but masked there":
                var window = Box("Window", other, 50, 50, x: 200);
                window.AddComponent<Mask>();
                box.SetParent(window, keepWorldPlace: true);
                break;
            case "behind, but on a higher layer":
                other.GetComponent<Canvas>()!.Order = -1;
                box.AddComponent<Canvas>().OverridesSorting = true;
                box.GetComponent<Canvas>()!.Order = 5;
                break;
            case "in front, but drawn in a picture":
                var camera = new SceneObject("Camera").AddComponent<Camera>();
                camera.Target = new RenderTexture(10, 10);
                other.GetComponent<Canvas>()!.Camera = camera;
                break;
        }

        if (isReached)
            Player.Tap("Button");
        else
            Assert.Throws<InvalidOperationException>(() => Player.Tap("Button"));
        Assert.Equal(isReached ? ["click Button"] : [], Take());
    }

    [Fact]
    public void Turned_and_scaled_objects_are_hit_where_they_are_seen()
    {
        var board = new SceneObject("Board", Screen) { LocalScale = new Vector2(-0.5f, 0.5f), AnchoredPosition = new Vector2(100, 0) };
        var bar = Box("Bar", board, 400, 20, x: 200);
        bar.LocalRotation = 90;
        Assert.Equal(bar, HitTest.At(ToWindow(0, 90)));
        Assert.Null(HitTest.At(ToWindow(0, 110)));
        Assert.Null(HitTest.At(ToWindow(90, 0)));
    }

    /// <summary>The topmost pixels are told as the column's upper edge, where its panels end.</summary>
    [Fact]
    public void What_reaches_out_of_the_column_is_hit_within_it()
    {
        Display.SetPixelSize(1600, 900);
        var ground = Box("Ground", Screen, 3000, 3000);
        Assert.Equal(ground, HitTest.At(ToWindow(500, 0)));
        Assert.Null(HitTest.At(ToWindow(600, 0)));
        Assert.Null(HitTest.At(new Vector2(800, 900)));
    }

    [Fact]
    public void The_release_goes_to_what_was_pressed_and_a_click_needs_both_on_it()
    {
        Listen<PressListener>(Box("First", Screen, 100, 100, x: -200));
        Listen<PressListener>(Box("Second", Screen, 100, 100, x: 200));

        Player.Press("First");
        Player.Move(new Vector2(400, 0));
        Player.Release();
        Assert.Equal(["down First", "exit First", "up First"], Take());

        // A little movement is no matter, and all of it may come in one frame.
        Player.Press("Second", frames: 0);
        InputQueue.PointerMove(ToWindow(215, 0));
        Player.Release();
        Assert.Equal(["down Second", "up Second", "click Second"], Take());
    }

    [Fact]
    public void A_drag_cancels_the_click_and_goes_to_all_that_take_drags_on_the_nearest_object()
    {
        var list = Listen<DragListener>(Listen<DragListener>(Box("List", Screen, 600, 600)));
        Listen<PressListener>(Box("Button", list, 100, 100));

        Player.Drag("Button", new Vector2(0, 60), frames: 2);
        Assert.Equal(
            ["down Button", "up Button", "start List", "start List", "drag List", "drag List", "drag List", "drag List", "end List", "end List"],
            Take());
    }

    [Fact]
    public void What_is_gone_or_fails_stops_nobody_else()
    {
        var button = Box("Button", Screen, 100, 100);
        button.AddComponent<Faulty>();
        Listen<PressListener>(button);
        Player.Press("Button");
        button.Destroy();
        Player.Release();
        Assert.Equal(["down Button", "up Button", "click Button"], Take());

        Listen<PressListener>(Box("Button", Screen, 100, 100));
        Player.Press("Button");
        Player.Find("Button").DestroyNow();
        Player.Release();
        Assert.Equal(["down Button"], Take());
        Assert.Equal(["InvalidOperationException: broken"], Complaints);
    }

    [Fact]
    public void Keys_and_presses_are_known_for_the_frame_in_which_they_happen()
    {
        InputQueue.KeyDown(Key.Escape);
        InputQueue.PointerDown(new Vector2(3, 4));
        Frames();
        Assert.True(Pointer.WentDown && Pointer.IsDown);
        Assert.False(Keyboard.WentUp(Key.Escape));

        InputQueue.KeyUp(Key.Escape);
        Frames();
        Assert.True(Keyboard.WentUp(Key.Escape) && Pointer.IsDown);
        Assert.False(Pointer.WentDown);
        Frames();
        Assert.False(Keyboard.WentUp(Key.Escape));
        Assert.Equal(new Vector2(3, 4), Pointer.Position);
    }

    private static Vector2 ToWindow(float x, float y) => new Vector2(x, y) * Display.Scale + Display.Column.Center;

    private SceneObject Listen<T>(SceneObject sceneObject)
        where T : Listener, new()
    {
        sceneObject.AddComponent<T>().Heard = _heard;
        return sceneObject;
    }

    private List<string> Take()
    {
        var heard = _heard.ToList();
        _heard.Clear();
        return heard;
    }

    private abstract class Listener : Component
    {
        public List<string> Heard { get; set; } = [];

        protected void Hear(string what) => Heard.Add($"{what} {Name}");
    }

    private class ClickListener : Listener, IPointerClick
    {
        public void OnPointerClick(PointerEvent pointer) => Hear("click");
    }

    private sealed class PressListener : ClickListener, IPointerDown, IPointerUp, IPointerExit
    {
        public void OnPointerDown(PointerEvent pointer) => Hear("down");

        public void OnPointerUp(PointerEvent pointer) => Hear("up");

        public void OnPointerExit(PointerEvent pointer) => Hear("exit");
    }

    private sealed class DragListener : Listener, IDragStart, IDrag, IDragEnd
    {
        public void OnDragStart(PointerEvent pointer) => Hear("start");

        public void OnDrag(PointerEvent pointer) => Hear("drag");

        public void OnDragEnd(PointerEvent pointer) => Hear("end");
    }

    private sealed class Faulty : Component, IPointerDown
    {
        public void OnPointerDown(PointerEvent pointer) => throw new InvalidOperationException("broken");
    }
}
