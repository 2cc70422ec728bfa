/*
 * Checks how SpriteLibrary turns SVG files into sprites, from their size and borders to figures
 * split into parts and poses. Each test writes its files through SpriteFolder, asks the library by
 * name and then examines the sprite itself or a picture made by PictureOf. Warnings gather in
 * Complaints, and several tests compare that list to prove that a problem is told once and at the
 * right place. The library reads from a static data root, which Dispose has to restore.
 */
using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Drawing;

public sealed class SpriteLibraryTests : SceneTest
{
    /// <summary>
    /// Body holds a shape before Head and another after it, Head sits in an unnamed group that
    /// moves it by 10, and Lamp is hidden. The first rectangle belongs to no named group, and the
    /// gradient lies outside Body although Body uses it.
    /// </summary>
    private const string Figure = """
        <defs><linearGradient id="skin"><stop offset="0" stop-color="#f00"/></linearGradient></defs>
        <rect x="40" y="90" width="20" height="5"/>
        <g id="Body" data-pivot="50 90">
          <rect x="30" y="40" width="40" height="50" fill="url(#skin)"/>
          <g transform="translate(10 0)"><g id="Head"><rect x="30" y="10" width="20" height="20" fill="#00f"/></g></g>
          <rect x="45" y="50" width="10" height="10" fill="#0f0"/>
        </g>
        <g id="Lamp" display="none"><rect x="40" y="0" width="20" height="8" fill="#ff0"/></g>
        """;

    private readonly SpriteFolder _folder = new();

    [Fact]
    public void Reads_size_and_borders_from_the_file()
    {
        // The size comes from width and height here, with or without a unit, as there is no
        // viewBox. The four slice numbers keep their order in Edges.
        _folder.Add("Panel", """<svg xmlns="http://www.w3.org/2000/svg" width="60" height="40px" data-slice="1 2 3 4"/>""");
        _folder.Add("Plain", "");

        var panel = SpriteLibrary.Find("Panel")!;
        Assert.Equal(new Vector2(60, 40), panel.Size);
        Assert.Equal(new Edges(1, 2, 3, 4), panel.Border);
        Assert.Equal(new Vector2(100, 100), SpriteLibrary.Find("Plain")!.Size);
        Assert.False(SpriteLibrary.Find("Plain")!.HasBorder);
    }

    /// <summary>
    /// Find answers null without a word, while Get warns and returns the shared placeholder. The
    /// last Find shows that Get has not stored the placeholder under the missing name.
    /// </summary>
    [Fact]
    public void A_missing_sprite_is_a_placeholder_with_one_warning()
    {
        Assert.Null(SpriteLibrary.Find("Nowhere"));
        Assert.Same(SpriteLibrary.Missing, SpriteLibrary.Get("Nowhere"));
        Assert.Same(SpriteLibrary.Missing, SpriteLibrary.Get("Nowhere"));
        Assert.Null(SpriteLibrary.Find("Nowhere"));
        Assert.Equal(["There is no sprite Nowhere."], Complaints);
    }

    [Fact]
    public void Templates_on_another_thread_miss_sprites_too()
    {
        // Dividing by 4 lets four neighbouring calls ask for the same name, perhaps at the same
        // moment. The 5000 names must still give 5000 entries, without any lost or doubled.
        Parallel.For(0, 20_000, i => SpriteLibrary.Get($"Nowhere{i / 4}"));
        Assert.Equal(5000, Complaints.Distinct().Count());
        Assert.Equal(5000, Entries.Count);
    }

    [Fact]
    public void An_unreadable_sprite_tells_file_and_line()
    {
        _folder.Add("Broken", "<g>\n<rect>\n</g>");
        _folder.Add("Text", "<svg");
        _folder.Add("Deep", "\n" + string.Concat(Enumerable.Repeat("<g>", 10000)) + string.Concat(Enumerable.Repeat("</g>", 10000)));

        using var picture = PictureOf("Broken");
        Assert.Equal(255, picture.PixelAt(5, 5).A);
        // A file that exists but cannot be read gives the placeholder even through Find, unlike a
        // file that is absent.
        Assert.Same(SpriteLibrary.Missing, SpriteLibrary.Find("Text"));
        // Only the loading matters here. The complaints are checked in order, so the three sprites
        // have to be asked for in this sequence.
        PictureOf("Deep").Dispose();
        Assert.Collection(
            Complaints,
            text => Assert.Contains("Broken.svg(3)", text),
            text => Assert.Contains("Text.svg(1)", text),
            text => Assert.Contains("Deep.svg(2): There are more than 100 levels.", text));
    }

    [Fact]
    public void A_picture_shows_nothing_from_outside_its_file()
    {
        // Each of the three pictures would turn red if its reference were followed. Own comes
        // first as the control: the same shape inside the file does show red.
        const string red = "<rect id=\"red\" width=\"100\" height=\"100\" fill=\"#f00\"/>";
        _folder.Add("Other", red);
        File.WriteAllText(Path.Combine(_folder.Root, "red.css"), "rect { fill: #f00 }");
        var other = new Uri(Path.Combine(_folder.Root, "data/sprites/Other.svg"));
        var sheet = new Uri(Path.Combine(_folder.Root, "red.css"));
        _folder.Add("Own", red);
        _folder.Add("Image", $"<image href=\"{other}\" width=\"100\" height=\"100\"/>");
        _folder.Add("Use", $"<use href=\"{other}#red\"/>");
        // A rule from the sheet would win over the fill attribute and turn the blue rectangle red.
        _folder.Add("Style", $"<style>@import url(\"{sheet}\");</style><rect width=\"100\" height=\"100\" fill=\"#00f\"/>");

        Assert.True(IsRed("Own"));
        Assert.All(["Image", "Use", "Style"], name => Assert.False(IsRed(name)));

        static bool IsRed(string name)
        {
            using var picture = PictureOf(name);
            return picture.PixelAt(50, 50) is { R: 255, G: 0, B: 0, A: 255 };
        }
    }

    [Fact]
    public void Takes_a_figure_apart_at_its_named_groups()
    {
        _folder.Add("Porter", Figure);
        var parts = SpriteLibrary.PartsOf("Porter");

        // Shapes outside a named group become a part without a name, so the order of drawing is
        // kept. Within Body, the green square is such a part because it has to stay in front of
        // Head.
        Assert.Equal(["", "Body", "Lamp"], parts.Select(part => part.Name));
        Assert.Equal([false, false, true], parts.Select(part => part.IsHidden));
        // The file counts y from the top and the pivot from the bottom as a share of the size:
        // (50, 90) of 100 gives (0.5, 0.1).
        Assert.Equal(new Vector2(0.5f, 0.1f), Rounded(parts[1].Pivot));
        Assert.Equal(["Head", ""], parts[1].Parts.Select(part => part.Name));
        var body = new SceneObject("Body") { Size = new Vector2(100) };
        body.AddComponent<Image>().Sprite = parts[1].Sprite;
        using var picture = PictureMaker.Of(body);
        // At 92 lies the rectangle outside Body and at 15 lies Head, and neither belongs to Body's
        // own sprite. The opaque pixel at 50 also shows that the gradient was found from within
        // the part.
        Assert.Equal([0, 255, 0], new[] { 92, 50, 15 }.Select(y => (int)picture.PixelAt(50, y).A));
        Assert.Empty(Complaints);
    }

    /// <summary>
    /// Calm and Glad share a group, so asking for Glad shows it although it is hidden and hides
    /// Calm, while the red square outside the group stays. An unknown pose or figure gives null.
    /// </summary>
    [Fact]
    public void A_pose_shows_one_part_in_place_of_those_beside_it()
    {
        _folder.Add("Face", """
            <rect width="10" height="10" fill="#f00"/>
            <g><g id="Calm"><rect x="20" width="10" height="10"/></g><g id="Glad" display="none"><rect x="40" width="10" height="10"/></g></g>
            """);

        Assert.Equal([255, 255, 0], Alphas("Face"));
        Assert.Equal([255, 0, 255], Alphas("Face.Glad"));
        Assert.Null(SpriteLibrary.Find("Face.Cross"));
        Assert.Null(SpriteLibrary.Find("Nobody.Glad"));

        static byte[] Alphas(string name)
        {
            using var picture = PictureOf(name);
            return [picture.PixelAt(5, 5).A, picture.PixelAt(25, 5).A, picture.PixelAt(45, 5).A];
        }
    }

    /// <summary>
    /// Shares worked out in floats can miss 0.1 by a tiny amount, which an exact comparison would
    /// not forgive.
    /// </summary>
    private static Vector2 Rounded(Vector2 value) => new(MathF.Round(value.X, 1), MathF.Round(value.Y, 1));

    private static RenderTexture PictureOf(string sprite)
    {
        var sceneObject = new SceneObject("Picture") { Size = new Vector2(100) };
        sceneObject.AddComponent<Image>().Sprite = SpriteLibrary.Find(sprite);
        return PictureMaker.Of(sceneObject);
    }

    public override void Dispose()
    {
        _folder.Dispose();
        base.Dispose();
    }
}
