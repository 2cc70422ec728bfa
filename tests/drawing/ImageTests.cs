/*
 * Checks how the Image component paints a sprite by rendering it off screen and reading single
 * pixels back. The constructor writes two SVG pictures into a temporary data folder and shows the
 * one with four coloured quarters at 100 by 100 units. Each test changes the shape, fill, light or
 * tint of that image and renders it with PictureMaker; Look shortens the result to one letter per
 * quarter, and other tests read chosen pixels. The folder replaces the static data root, so
 * Dispose has to put it back.
 */
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Drawing;

public sealed class ImageTests : SceneTest
{
    /// <summary>Red, green, blue and white quarters, row by row.</summary>
    private const string Quarters = """
        <rect width="50" height="50" fill="#f00"/><rect x="50" width="50" height="50" fill="#0f0"/>
        <rect y="50" width="50" height="50" fill="#00f"/><rect x="50" y="50" width="50" height="50" fill="#fff"/>
        """;

    /// <summary>
    /// C# runs field initialisers before the base constructor, so the data folder is already
    /// replaced when SceneTest sets itself up.
    /// </summary>
    private readonly SpriteFolder _folder = new();
    private readonly Image _image;

    public ImageTests()
    {
        _folder.Add("Quarters", Quarters);
        _folder.Add("Framed", """
            <svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 30 30" data-slice="10">
              <rect width="30" height="30" fill="#f00"/><rect x="10" y="10" width="10" height="10" fill="#00f"/>
            </svg>
            """);
        _image = new SceneObject("Picture").AddComponent<Image>();
        _image.Object.Size = new Vector2(100);
        // The lookup has to follow the Add calls, since the sprite is read from the files they
        // write.
        _image.Sprite = SpriteLibrary.Find("Quarters");
    }

    /// <summary>
    /// Look samples at 30 and 70 of 100, so an amount of 0.6 reaches one sample but not the other.
    /// Radial fills start at the top by default, with the quarters' samples at 45, 135, 225 and 315
    /// degrees: 0.45 clockwise sweeps 162 degrees and takes in green and white, while 0.7 the other
    /// way sweeps 252 and leaves out only green.
    /// </summary>
    [Theory]
    [InlineData(FillMethod.Horizontal, FillOrigin.Default, true, 0.6f, "r. b.")]
    [InlineData(FillMethod.Horizontal, FillOrigin.Right, true, 0.6f, ".g .w")]
    [InlineData(FillMethod.Vertical, FillOrigin.Default, true, 0.6f, ".. bw")]
    [InlineData(FillMethod.Vertical, FillOrigin.Top, true, 0.6f, "rg ..")]
    [InlineData(FillMethod.Radial, FillOrigin.Default, true, 0.2f, ".g ..")]
    [InlineData(FillMethod.Radial, FillOrigin.Default, true, 0.45f, ".g .w")]
    [InlineData(FillMethod.Radial, FillOrigin.Default, false, 0.7f, "r. bw")]
    [InlineData(FillMethod.Radial, FillOrigin.Left, true, 0.5f, "rg ..")]
    [InlineData(FillMethod.Radial, FillOrigin.Bottom, false, 0.25f, ".. .w")]
    [InlineData(FillMethod.Radial, FillOrigin.Default, true, 0f, ".. ..")]
    [InlineData(FillMethod.Radial, FillOrigin.Default, true, 1f, "rg bw")]
    public void Shows_a_part_of_a_filled_picture(FillMethod method, FillOrigin origin, bool clockwise, float amount, string shown)
    {
        _image.Type = ImageType.Filled;
        _image.FillMethod = method;
        _image.FillOrigin = origin;
        _image.FillClockwise = clockwise;
        _image.FillAmount = amount;
        Assert.Equal(shown, Look());
    }

    /// <summary>
    /// Positive angles turn counterclockwise, and mirroring comes before turning: mirrored to "gr
    /// wb" and then turned by 90 degrees gives "rb gw", while the other order would give "wg br".
    /// The last case shrinks the picture to 0.2 units, less than a pixel, which has to draw without
    /// failing.
    /// </summary>
    [Theory]
    [InlineData(0, 1, 1, "rg bw")]
    [InlineData(90, 1, 1, "gw rb")]
    [InlineData(0, -1, 1, "gr wb")]
    [InlineData(90, -1, 1, "rb gw")]
    [InlineData(45, 0.002f, 0.002f, ".. ..")]
    public void Turns_and_mirrors(float rotation, float x, float y, string shown)
    {
        _image.Object.LocalRotation = rotation;
        _image.Object.LocalScale = new Vector2(x, y);
        Assert.Equal(shown, Look());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(180)]
    public void Is_cut_at_the_edges_of_the_picture(float rotation)
    {
        _image.Object.LocalRotation = rotation;
        // The view spans x from -20 to 10 and y from -10 to 5, with y pointing up. The image's
        // middle thus lies off centre in the view and all four quarters still reach a corner. Half
        // a turn swaps opposite corners, which reverses the list.
        using var picture = PictureMaker.Of([_image.Object], new Rect(-20, -10, 30, 15));
        var corners = new[] { picture.PixelAt(0, 0), picture.PixelAt(29, 0), picture.PixelAt(0, 14), picture.PixelAt(29, 14) };
        var expected = new Color32[] { new(255, 0, 0), new(0, 255, 0), new(0, 0, 255), new(255, 255, 255) };
        Assert.Equal(rotation == 0 ? expected : expected.Reverse(), corners);
    }

    /// <summary>What stands still is lit in another way than what moves.</summary>
    [Theory]
    [InlineData(1, 1)]
    [InlineData(-1, 1)]
    [InlineData(-1, -1)]
    public void A_light_looks_the_same_at_rest(float x, float y)
    {
        (_image.Shine, _image.ShinePosition) = (0.8f, 0.4f);
        _image.Object.LocalScale = new Vector2(x, y);
        using var resting = PictureMaker.Of([_image.Object], new Rect(-50, -50, 100, 100));
        // A change of 0.02 units in 100 is too small to see, but the image no longer has the size
        // it was first drawn at.
        _image.Object.LocalScale *= 1.0002f;
        using var moving = PictureMaker.Of([_image.Object], new Rect(-50, -50, 100, 100));
        var lit = 0;
        for (var i = 0; i < 100 * 100; i++)
        {
            var (one, other) = (resting.PixelAt(i % 100, i / 100), moving.PixelAt(i % 100, i / 100));
            // Red, green and blue each have two empty channels, so outside the white quarter only
            // the light can lift all three above 40.
            lit += one is { R: > 40, G: > 40, B: > 40 } ? 1 : 0;
            // At the edges of the quarters, what moves is smooth.
            if (i % 100 is > 1 and < 48 or > 51 and < 98 && i / 100 is > 1 and < 48 or > 51 and < 98)
                Assert.InRange(Math.Abs(one.R - other.R) + Math.Abs(one.G - other.G) + Math.Abs(one.B - other.B), 0, 9);
        }
        // The white quarter alone gives 2500 pixels, so the lower bound demands light on the
        // coloured ones and the upper bound keeps it from covering the whole picture.
        Assert.InRange(lit, 3000, 7000);
    }

    /// <summary>No memory would hold all of it.</summary>
    [Fact]
    public void Can_be_huge()
    {
        // The image becomes 300,000 units wide and high, about 360 GB at four bytes a pixel, while
        // the view needs only 10 by 10 of them.
        _image.Object.LocalScale = new Vector2(3000);
        using var picture = PictureMaker.Of([_image.Object], new Rect(0, 0, 10, 10));
        Assert.Equal(255, picture.PixelAt(5, 5).A);
    }

    /// <summary>
    /// The type is left at its default at first, which keeps the 10 units of the slice: red at 8,
    /// blue at 12 and still blue at 87. As a simple picture the whole sprite is stretched by 100 /
    /// 30, so the frame grows to 33 units and 12 turns red.
    /// </summary>
    [Fact]
    public void Borders_keep_their_width()
    {
        _image.Sprite = SpriteLibrary.Find("Framed");
        using (var picture = PictureMaker.Of(_image.Object))
        {
            Assert.Equal(new Color32(255, 0, 0), picture.PixelAt(8, 50));
            Assert.Equal(new Color32(0, 0, 255), picture.PixelAt(12, 50));
            Assert.Equal(new Color32(0, 0, 255), picture.PixelAt(87, 12));
        }
        _image.Type = ImageType.Simple;
        using (var picture = PictureMaker.Of(_image.Object))
            Assert.Equal(new Color32(255, 0, 0), picture.PixelAt(12, 50));
    }

    [Fact]
    public void Tints_and_takes_colours_away()
    {
        // Each channel is multiplied by the tint: green gives 255 * 0.5, rounded to 128, and blue
        // loses its only channel and turns black. Alpha is halved on its own and does not darken
        // the colours read back.
        _image.Color = new Color(1, 0.5f, 0, 0.5f);
        using (var picture = PictureMaker.Of(_image.Object))
        {
            Assert.Equal(new Color32(255, 0, 0, 128), picture.PixelAt(20, 20));
            Assert.Equal(new Color32(0, 128, 0, 128), picture.PixelAt(80, 20));
            Assert.Equal(new Color32(0, 0, 0, 128), picture.PixelAt(20, 80));
        }
        _image.Color = Color.White;
        _image.Grey = 1;
        using (var picture = PictureMaker.Of(_image.Object))
        {
            Assert.Equal(new Color32(54, 54, 54), picture.PixelAt(20, 20));
            Assert.Equal(new Color32(255, 255, 255), picture.PixelAt(80, 80));
        }
        // Grey is still 1 here. The tint survives because it is applied after the colours are
        // taken away; in the other order the result would be grey.
        _image.Color = new Color(1, 0.5f, 0);
        using (var picture = PictureMaker.Of(_image.Object))
            Assert.Equal(new Color32(255, 128, 0), picture.PixelAt(80, 80));
    }

    /// <summary>The first letters of the colours of the four quarters, and a dot where nothing is drawn.</summary>
    private string Look()
    {
        using var picture = PictureMaker.Of([_image.Object], new Rect(-50, -50, 100, 100));
        return $"{Letter(30, 30)}{Letter(70, 30)} {Letter(30, 70)}{Letter(70, 70)}";

        // The order of the cases matters: white also has full red and full green, so it has to be
        // tested before either. Whatever is drawn and matches none of them counts as blue.
        char Letter(int x, int y) => picture.PixelAt(x, y) switch
        {
            { A: 0 } => '.',
            { R: 255, G: 255 } => 'w',
            { R: 255 } => 'r',
            { G: 255 } => 'g',
            _ => 'b',
        };
    }

    public override void Dispose()
    {
        _folder.Dispose();
        base.Dispose();
    }
}
