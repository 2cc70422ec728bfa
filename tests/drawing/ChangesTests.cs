using System.Numerics;
using System.Security.Cryptography;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Drawing;

/// <summary>Only what has changed is painted, and nobody can tell.</summary>
public sealed unsafe class ChangesTests : SceneTest
{
    private const int Width = 270;
    private const int Height = 480;
    private const int Pictures = 150;

    private readonly byte[] _pixels = GC.AllocateArray<byte>(Width * Height * 4, pinned: true);
    private readonly SpriteFolder _folder = new();
    private readonly List<SceneObject> _things = [];
    private Random _random = new();

    public ChangesTests()
    {
        Display.SetPixelSize(Width, Height);
        _folder.Add("Disc", """<circle cx="40" cy="60" r="30" fill="#fb0" stroke="#235" stroke-width="6"/>""");
        _folder.Add("Glow", """<circle cx="50" cy="50" r="45" fill="#4af" opacity="0.4"/>""");
        _folder.Add("Tile", """<rect width="100" height="100" fill="#354"/>""");
        _folder.Add("Panel", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 90 90" data-slice="30"><rect width="90" height="90" rx="30" fill="#463"/></svg>
            """);
    }

    [Fact]
    public void What_stays_as_it_is_is_left_alone()
    {
        var canvas = new SceneObject("Canvas").AddComponent<Canvas>();
        canvas.FillsDisplay = true;
        var moving = new SceneObject("Moving", canvas.Object) { Size = new Vector2(100), LocalPosition = new Vector2(0, 800) };
        moving.AddComponent<Image>();
        var surface = NewSurface();
        Renderer.Draw(surface);
        Array.Fill(_pixels, (byte)77);

        moving.LocalPosition += new Vector2(10, 0);
        Assert.True(Renderer.Draw(surface));
        Assert.NotEqual(77, PixelAt(135, 40));
        Assert.Equal(77, PixelAt(135, 240));

        Redraw.Request();
        Assert.False(Renderer.Draw(surface));
    }

    /// <summary>A pixel further, it would read beyond the sprite's memory.</summary>
    [Fact]
    public void A_light_ends_with_its_sprite()
    {
        // Pixels and units don't match, so the light's edges lie between pixels.
        Display.SetPixelSize(255, Height);
        var canvas = new SceneObject("Canvas").AddComponent<Canvas>();
        canvas.FillsDisplay = true;
        var tile = new SceneObject("Tile", canvas.Object) { Size = new Vector2(68) / Display.Scale }.AddComponent<Image>();
        tile.Sprite = SpriteLibrary.Get("Tile");
        (tile.Shine, tile.ShineWidth) = (1, 0.5f);
        // With the empty pixel around it, it ends at 192, where a new square of the picture begins.
        tile.Object.LocalPosition = new Vector2(191 - 34 - 255 / 2f, 0) / Display.Scale;
        var surface = NewSurface(255);
        Renderer.Draw(surface);
        Array.Fill(_pixels, (byte)77);
        for (var i = 0; i < 100; i++)
        {
            tile.ShinePosition = i / 100f;
            Renderer.Draw(surface);
        }
        Assert.NotEqual(77, PixelAt(191, 240));
        Assert.Equal(77, PixelAt(192, 240));
    }

    /// <summary>Plays the same random scene twice: painted as a whole each time, and only where it has changed.</summary>
    [Theory]
    [InlineData(8)]
    [InlineData(12)]
    [InlineData(44)]
    [InlineData(55)]
    public void The_pictures_are_the_same_as_if_all_were_painted(int seed)
    {
        var whole = Play(seed, isWhole: true);
        Assert.True(whole.Distinct().Count() > Pictures / 4);
        Assert.Equal(whole, Play(seed, isWhole: false));
    }

    private List<string> Play(int seed, bool isWhole)
    {
        SpriteLibrary.Reset();
        _random = new Random(seed);
        _things.Clear();
        using var picture = new RenderTexture(Width, Height);
        var camera = new SceneObject("Camera").AddComponent<Camera>();
        camera.Target = picture;
        var behind = new SceneObject("Behind").AddComponent<Canvas>();
        behind.Camera = camera;
        var front = new SceneObject("Front").AddComponent<Canvas>();
        new SceneObject("Blurred", front.Object) { Size = Display.Size }.AddComponent<Image>().Texture = picture;
        for (var i = 0; i < 24; i++)
            _things.Add(Make(i < 4 ? behind.Object : front.Object));

        var pictures = new List<string>();
        var surface = NewSurface();
        for (var i = 0; i < Pictures; i++)
        {
            // Now and then nothing happens, so that what was drawn in haste comes to rest.
            for (var changes = i / 8 % 3; changes > 0; changes--)
                Change(_random.Next(_things.Count));
            if (i % 40 == 0)
                camera.Blur = 10 + i;
            if (isWhole)
                surface = NewSurface();
            Frames(1, seconds: 0);
            Renderer.Draw(surface);
            pictures.Add(Convert.ToHexString(SHA256.HashData(_pixels)));
        }
        behind.Object.DestroyNow();
        front.Object.DestroyNow();
        camera.Object.DestroyNow();
        return pictures;
    }

    private WindowSurface NewSurface(int width = Width)
    {
        fixed (byte* pixels = _pixels)
            return new WindowSurface((nint)pixels, width, Height, Width * 4);
    }

    private byte PixelAt(int x, int y) => _pixels[(y * Width + x) * 4];

    private SceneObject Make(SceneObject parent)
    {
        var thing = new SceneObject("Thing", parent) { Size = new Vector2(Between(50, 400), Between(50, 400)) };
        thing.LocalPosition = new Vector2(Between(-500, 500), Between(-900, 900));
        thing.AddComponent<Image>().Sprite = SpriteLibrary.Get(_random.Next(2) == 0 ? "Panel" : "Tile");
        thing.AddComponent<CanvasGroup>();
        thing.AddComponent<Mask>().Enabled = _random.Next(3) == 0;
        thing.AddComponent<Canvas>();
        var part = new SceneObject("Part", thing) { Size = new Vector2(150), LocalPosition = new Vector2(60, 20) };
        part.AddComponent<Image>().Sprite = SpriteLibrary.Get("Disc");
        new SceneObject("Text", thing) { Size = new Vector2(300, 80) }.AddComponent<Label>().Text = "Thing";
        return thing;
    }

    private void Change(int index)
    {
        var thing = _things[index];
        var (image, canvas) = (thing.GetComponent<Image>()!, thing.GetComponent<Canvas>()!);
        var (part, text) = (thing.Children[0].GetComponent<Image>()!, thing.Children[1].GetComponent<Label>()!);
        Action[] changes =
        [
            () => thing.LocalPosition += new Vector2(Between(-90, 90), Between(-90, 90)),
            () => thing.LocalRotation = _random.Next(3) * 20,
            () => thing.LocalScale = new Vector2(Between(-1.5f, 1.5f), Between(0.5f, 1.5f)),
            () => thing.Size = new Vector2(Between(50, 400), Between(50, 400)),
            () => thing.SetActive(!thing.ActiveSelf),
            () => thing.GetComponent<CanvasGroup>()!.Alpha = Between(0, 1),
            () => thing.GetComponent<Mask>()!.Radius = _random.Next(3) * 30,
            () => (canvas.OverridesSorting, canvas.Order) = (_random.Next(2) == 0, _random.Next(-2, 3)),
            () => image.Sprite = null,
            () => part.Object.LocalPosition += new Vector2(Between(-20, 20), Between(-20, 20)),
            () => part.Object.LocalRotation = Between(0, 360),
            () => part.Color = new Color(Between(0, 1), 1, Between(0, 1), Between(0, 1)),
            () => part.Sprite = SpriteLibrary.Get(_random.Next(2) == 0 ? "Glow" : "Disc"),
            () => (part.Type, part.FillMethod, part.FillAmount) = (ImageType.Filled, (FillMethod)_random.Next(3), Between(0, 1)),
            () => part.Shine = _random.Next(2) * 0.5f,
            () => text.Text = $"Thing <u>{_random.Next(100)}</u>",
            () => text.Outline = Color.Black,
            () =>
            {
                _things[index] = Make(thing.Parent!);
                thing.Destroy();
            },
        ];
        changes[_random.Next(changes.Length)]();
    }

    private float Between(float low, float high) => low + (high - low) * _random.NextSingle();

    public override void Dispose()
    {
        _folder.Dispose();
        base.Dispose();
    }
}
