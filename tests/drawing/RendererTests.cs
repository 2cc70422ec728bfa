/*
 * Draws whole scenes with Renderer into a small off-screen window and compares single pixels.
 * AddCanvas and AddArea build the scenes, while Middle and At draw a frame before they read, so a
 * change needs no Draw call of its own before it is looked at. Display size and sorting layers are
 * static, so the constructor sets them for each test. Other tests look at what Draw returns, how
 * much it allocates and how much sprite memory it keeps.
 */
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Drawing;

/// <summary>Pictures of 108 by 192 pixels, a tenth of the size that the game is made for.</summary>
public sealed class RendererTests : SceneTest
{
    /// <summary>
    /// The channels are only 0 or 1, so these colours survive the way through 8-bit pixels and can
    /// be compared exactly.
    /// </summary>
    private static readonly Color s_red = new(1, 0, 0);
    private static readonly Color s_green = new(0, 1, 0);
    private static readonly Color s_blue = new(0, 0, 1);

    private readonly RenderTexture _window = new(108, 192);

    public RendererTests()
    {
        Display.SetPixelSize(108, 192);
        SortingLayers.Set("Back", "Default", "Front");
    }

    /// <summary>
    /// Each step lets one rule decide. With layer and order equal, the later root wins; then the
    /// nested canvas rises by its order of 1, and then a higher layer beats that order. At the end
    /// the nested canvas is off and Low has moved behind High in the tree, so InOrder lists from
    /// back to front.
    /// </summary>
    [Fact]
    public void Draws_canvases_by_layer_then_order_then_place_in_the_tree()
    {
        var low = AddCanvas("Low", s_red);
        var nested = AddArea(new SceneObject("Nested", low.Object), s_green).Object.AddComponent<Canvas>();
        AddCanvas("High", s_blue);
        Assert.Equal(s_blue, Middle());

        nested.OverridesSorting = true;
        nested.Order = 1;
        Assert.Equal(s_green, Middle());

        low.SortingLayer = "Front";
        Assert.Equal(s_red, Middle());

        low.SortingLayer = "Back";
        nested.Order = 0;
        nested.Object.SetActive(false);
        low.Object.SiblingIndex = 1;
        low.SortingLayer = "Default";
        Assert.Equal(s_red, Middle());
        Assert.Equal(["High", "Low"], Canvas.InOrder.Select(canvas => canvas.Name));
    }

    [Fact]
    public void Fades_and_cuts_what_lies_below_groups_and_masks()
    {
        var canvas = AddCanvas("Canvas", Color.Black);
        // Centred in the display, the mask spans x from 340 to 740 and y from 760 to 1160. The
        // places looked at lie 5 units inside its corner and 5 units outside its left edge.
        var mask = new SceneObject("Mask", canvas.Object) { Size = new Vector2(400, 400) };
        mask.AddComponent<Mask>();
        mask.AddComponent<CanvasGroup>().Alpha = 0.5f;
        var area = AddArea(new SceneObject("Area", mask), s_green);
        // The area has to reach far beyond the mask, or the black outside would prove nothing
        // about cutting.
        area.Object.Size = new Vector2(2000);
        var other = area.Object.AddComponent<Canvas>();

        Assert.Equal(new Color32(0, 128, 0), At(540, 960));
        Assert.Equal(new Color32(0, 128, 0), At(345, 765));
        Assert.Equal(new Color32(0, 0, 0), At(335, 960));

        // The corner's circle now has its middle at (440, 860). The place at (345, 765) is about
        // 134 units away from it, more than the radius of 100, and is cut off.
        mask.GetComponent<Mask>()!.Radius = 100;
        Redraw.Request();
        Assert.Equal(new Color32(0, 0, 0), At(345, 765));

        // A canvas sorted on its own leaves the mask, but not the group.
        other.OverridesSorting = true;
        Assert.Equal(new Color32(0, 128, 0), At(335, 960));
    }

    [Fact]
    public void Draws_nothing_when_nothing_has_changed()
    {
        var area = AddCanvas("Canvas", s_red).Object.GetComponent<Image>()!;
        // Draw returns whether it painted. The first call paints the new scene, the second finds
        // it unchanged, and a new colour makes exactly one more painting necessary.
        Assert.True(Renderer.Draw(_window));
        Assert.False(Renderer.Draw(_window));

        area.Color = s_blue;
        Assert.True(Renderer.Draw(_window));
        Assert.False(Renderer.Draw(_window));
    }

    [Fact]
    public void A_disabled_camera_shows_nothing_and_one_with_a_target_shows_there()
    {
        using var texture = new RenderTexture(54, 96);
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        var behind = AddCanvas("Behind", s_red);
        behind.Camera = camera;
        Assert.Equal(s_red, Middle());

        camera.Enabled = false;
        Assert.Equal(Color.Black, Middle());
        Assert.Empty(Canvas.InOrder);

        camera.Enabled = true;
        // With a target the canvas leaves the window, which turns black, and appears in the
        // texture instead.
        camera.Target = texture;
        Assert.Equal(Color.Black, Middle());
        Assert.Equal(s_red.To32(), texture.PixelAt(27, 48));

        // This canvas has no camera and so draws to the window. White as its tint leaves the
        // texture's red unchanged.
        var front = AddCanvas("Front", Color.White);
        front.Object.GetComponent<Image>()!.Texture = texture;
        Assert.Equal(s_red, Middle());
    }

    /// <summary>
    /// The first picture is there at once, but a change shows only after the clock has moved on.
    /// The scene has one even colour, so blurring does not alter the middle and exact comparison
    /// works.
    /// </summary>
    [Fact]
    public void A_blurred_picture_is_made_a_few_times_a_second()
    {
        using var texture = new RenderTexture(1080, 1920);
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        var behind = AddCanvas("Behind", s_red);
        behind.Camera = camera;
        camera.Target = texture;
        camera.Blur = 20;
        AddCanvas("Front", Color.White).Object.GetComponent<Image>()!.Texture = texture;
        Assert.Equal(s_red, Middle());

        behind.Object.GetComponent<Image>()!.Color = s_blue;
        Assert.Equal(s_red, Middle());
        // This moves the game's clock, while the 5000 below are milliseconds of real time. Each
        // try draws a frame, which is how the finished picture gets into the window.
        Time.Advance(0.3);
        // It is worked out aside.
        Assert.True(SpinWait.SpinUntil(() => Middle() == s_blue, 5000));
        Assert.False(Renderer.Draw(_window));
    }

    /// <summary>
    /// The column is 120 pixels wide at a height of 200, so it starts at (400 - 120) / 2 = 140. The
    /// second drawing changes only the canvas and must leave the surroundings as they were.
    /// </summary>
    [Fact]
    public void A_wide_window_shows_the_column_in_its_middle()
    {
        using var folder = new SpriteFolder();
        folder.Add("Around", """<rect width="100" height="100" fill="#f00"/>""");
        Surroundings.Sprite = SpriteLibrary.Get("Around");
        Display.SetPixelSize(400, 200);
        using var window = new RenderTexture(400, 200);
        var camera = new SceneObject("Camera") { Position = new Vector2(500, 50) }.AddComponent<Camera>();
        var canvas = AddCanvas("Canvas", s_green);
        canvas.Camera = camera;
        canvas.Object.Position = camera.Object.Position;
        Renderer.Draw(window);

        Assert.Equal(new Rect(140, 0, 120, 200), Display.Column);
        Assert.Equal(s_green.To32(), window.PixelAt(141, 100));
        Assert.Equal(s_red.To32(), window.PixelAt(138, 100));
        canvas.Object.GetComponent<Image>()!.Color = s_blue;
        Renderer.Draw(window);
        Assert.Equal(s_blue.To32(), window.PixelAt(141, 100));
        Assert.Equal(s_red.To32(), window.PixelAt(138, 100));
        // The camera stands at (500, 50), so that place falls on the middle of the window, and the
        // way back has to give the same numbers.
        Assert.Equal(new Vector2(200, 100), canvas.WorldToScreen(new Vector2(500, 50)));
        Assert.Equal(new Vector2(500, 50), canvas.ScreenToWorld(new Vector2(200, 100)));
    }

    /// <summary>
    /// The broken graphic narrows the drawing area to one unit before it throws. The green area
    /// comes after it and fills the middle only if that cut is undone. Two paintings may leave only
    /// one complaint.
    /// </summary>
    [Fact]
    public void A_graphic_that_fails_ends_alone()
    {
        var canvas = AddCanvas("Canvas", s_red);
        new SceneObject("Broken", canvas.Object) { Size = new Vector2(100) }.AddComponent<BrokenGraphic>();
        AddArea(new SceneObject("Area", canvas.Object), s_green);
        Assert.Equal(s_green, Middle());
        Redraw.Request();
        Assert.Equal(s_green, Middle());
        Assert.Equal(["InvalidOperationException: broken"], Complaints);
    }

    [Fact]
    public void A_steady_frame_makes_no_garbage()
    {
        using var folder = new SpriteFolder();
        folder.Add("Dot", """<circle cx="50" cy="50" r="50"/>""");
        var canvas = AddCanvas("Canvas", s_red);
        for (var i = 0; i < 20; i++)
        {
            // The first ten dots stand upright and the other ten are turned, so both kinds are
            // drawn in each frame.
            var dot = new SceneObject("Dot", canvas.Object) { Size = new Vector2(200), LocalRotation = i < 10 ? 0 : 30 };
            dot.AddComponent<Image>().Sprite = SpriteLibrary.Get("Dot");
        }
        long garbage = 0;
        for (var frame = 0; frame < 10; frame++)
        {
            canvas.Object.Children[frame].LocalPosition += new Vector2(30);
            var before = GC.GetAllocatedBytesForCurrentThread();
            Renderer.Draw(_window);
            // Assigned, not added: only the last frame counts, and the nine before it may allocate
            // while caches fill and code is compiled. Moving the dot is left out of the
            // measurement, and so is whatever other threads allocate.
            garbage = GC.GetAllocatedBytesForCurrentThread() - before;
        }
        Assert.Equal(0, garbage);
    }

    [Theory]
    [InlineData(400, 30, 1)]
    [InlineData(400, 90, -1)]
    [InlineData(3000, 200, 1)]
    [InlineData(3000, 0, 0.7f)]
    public void What_moves_looks_as_it_does_at_rest(float size, float rotation, float scale)
    {
        using var folder = new SpriteFolder();
        folder.Add("Halves", """<rect width="50" height="100" fill="#f00"/><rect x="50" width="50" height="100" fill="#00f"/>""");
        var canvas = AddCanvas("Canvas", s_green);
        var turned = new SceneObject("Turned", canvas.Object) { Size = new Vector2(size), LocalRotation = rotation };
        turned.LocalScale = new Vector2(scale, MathF.Abs(scale));
        turned.AddComponent<Image>().Sprite = SpriteLibrary.Get("Halves");
        // One pixel for ten units gives 108 by 192 pixels, the same grid as the window.
        using var still = PictureMaker.Of([canvas.Object], new Rect(-540, -960, 1080, 1920), 0.1f);
        for (var frame = 0; frame < 4; frame++)
        {
            // A step of 0.01 units is a thousandth of a pixel: the object counts as moved, yet the
            // picture should not visibly change.
            turned.LocalPosition = new Vector2(0.01f * frame, 0);
            Renderer.Draw(_window);
            for (var y = 3; y < 192; y += 9)
            {
                // A pixel on an edge may be mixed differently, by about half of 255, but a wholly
                // wrong colour differs by 255 and fails.
                for (var x = 3; x < 108; x += 9)
                    Assert.InRange(Difference(still.PixelAt(x, y), _window.PixelAt(x, y)), 0, 130);
            }
        }

        static int Difference(Color32 one, Color32 other) =>
            Math.Max(Math.Abs(one.R - other.R), Math.Max(Math.Abs(one.G - other.G), Math.Abs(one.B - other.B)));
    }

    /// <summary>
    /// The growing dot has a new size in each of the 200 frames, from 20 to 219 pixels. Keeping all
    /// of them at four bytes a pixel would take about 14 million bytes, far above the limit. The
    /// lower bound shows that pixels are kept at all.
    /// </summary>
    [Fact]
    public void Forgets_the_pixels_of_what_is_no_longer_seen()
    {
        using var folder = new SpriteFolder();
        folder.Add("Dot", """<circle cx="50" cy="50" r="50" fill="#0f0"/>""");
        var limit = Renderer.SpriteMemoryLimit;
        Renderer.SpriteMemoryLimit = 4_000_000;
        var canvas = AddCanvas("Canvas", s_red);
        var still = new SceneObject("Still", canvas.Object) { Size = new Vector2(1000) }.AddComponent<Image>();
        var growing = new SceneObject("Growing", canvas.Object).AddComponent<Image>();
        still.Sprite = growing.Sprite = SpriteLibrary.Get("Dot");
        for (var frame = 0; frame < 200; frame++)
        {
            growing.Object.Size = new Vector2(200 + 10 * frame);
            Renderer.Draw(_window);
        }
        Assert.InRange(Renderer.SpriteMemory, 1_000_000, 6_000_000);
        growing.Object.SetActive(false);
        // The still dot was in use all the time, so clearing up must not have cost it its picture.
        Assert.Equal(s_green, Middle());
        // The limit is static and would otherwise carry over into later tests.
        Renderer.SpriteMemoryLimit = limit;
    }

    private static Canvas AddCanvas(string name, Color color)
    {
        var canvas = new SceneObject(name).AddComponent<Canvas>();
        canvas.FillsDisplay = true;
        AddArea(canvas.Object, color);
        return canvas;
    }

    /// <summary>
    /// A root has no parent to fill; on a canvas, FillsDisplay gives the size instead.
    /// </summary>
    private static Image AddArea(SceneObject sceneObject, Color color)
    {
        if (sceneObject.Parent != null)
            sceneObject.Fill();
        var area = sceneObject.AddComponent<Image>();
        area.Color = color;
        return area;
    }

    private Color Middle() => At(540, 960).ToColor();

    /// <summary>The colour at a place in units from the lower left corner.</summary>
    private Color32 At(int x, int y)
    {
        // The window's rows run downwards while units run upwards, so y is flipped: (540, 960) is
        // read at pixel (54, 95). Valid places run up to 1079 and 1919.
        Renderer.Draw(_window);
        return _window.PixelAt(x / 10, 191 - y / 10);
    }

    public override void Dispose()
    {
        _window.Dispose();
        base.Dispose();
    }

    /// <summary>
    /// Leaves a changed drawing state behind on purpose, so that the renderer has something to
    /// restore.
    /// </summary>
    private sealed class BrokenGraphic : Graphic
    {
        protected override void Draw(DrawContext context)
        {
            context.Cut(new Rect(0, 0, 1, 1));
            throw new InvalidOperationException("broken");
        }
    }
}
