using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Animation;

public class FigureTests : SceneTest
{
    [Theory]
    [InlineData("BellFoundry", 1f)]
    [InlineData("Rulfin", 0.5f)]
    [InlineData("Porter", 1.5f)]
    public void A_figure_at_rest_looks_like_its_picture(string name, float scale)
    {
        var sprite = SpriteLibrary.Get(name);
        var whole = new SceneObject("Whole") { Size = sprite.Size * scale };
        whole.AddComponent<Image>().Sprite = sprite;
        // The rectangle may come after the picture: the parts grow with it.
        var template = SceneObject.CreateTemplate("Figure");
        template.AddComponent<Figure>().Picture = sprite;
        var figure = template.Copy();
        figure.Size = whole.Size;

        using var expected = PictureMaker.Of(whole);
        using var drawn = PictureMaker.Of(figure);
        var different = 0;
        for (var y = 0; y < expected.Height; y += 2)
        {
            for (var x = 0; x < expected.Width; x += 2)
            {
                var (one, other) = (expected.PixelAt(x, y), drawn.PixelAt(x, y));
                if (Math.Abs(one.R - other.R) + Math.Abs(one.G - other.G) + Math.Abs(one.A - other.A) > 60)
                    different++;
            }
        }
        Assert.InRange(different, 0, expected.Width * expected.Height / 4 / 200);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Its_parts_lie_behind_other_children_move_in_its_own_units_and_go_with_the_picture()
    {
        var sprite = SpriteLibrary.Get("Porter");
        var figure = new SceneObject("Figure") { Size = sprite.Size / 2 };
        _ = new SceneObject("Label", figure);
        figure.AddComponent<Figure>().Picture = sprite;
        Assert.Equal(["Shadow", "Porter", "Label"], figure.Children.Select(child => child.Name));

        var head = figure.Find("Porter/Body/Head")!;
        var before = head.Position;
        var animator = figure.AddComponent<Animator>();
        animator.Table = AnimationLibrary.Read("Nod", "<animator><state name=\"Nod\"><part name=\"Head\" move=\"0 10\" /></state></animator>", "Nod.xml");
        Assert.Equal(5, head.Position.Y - before.Y, 0.01f);

        // Another picture with such a part moves as well.
        figure.GetComponent<Figure>()!.Picture = SpriteLibrary.Get("WorkerNell");
        Assert.NotEqual(Vector2.Zero, figure.Find("Head")!.LocalPosition);
        figure.GetComponent<Figure>()!.Picture = null;
        Assert.Equal(["Label"], figure.Children.Select(child => child.Name));
    }

    /// <summary>Each part is as large as the whole picture, however little it shows.</summary>
    [Fact]
    public void Its_parts_take_no_taps_beside_it_when_they_turn()
    {
        var screen = new SceneObject("Screen");
        screen.AddComponent<Canvas>();
        var figure = new SceneObject("Figure", screen) { Size = new Vector2(400, 300) };
        figure.AddComponent<Figure>().Picture = SpriteLibrary.Get("Clockworks");
        foreach (var part in figure.Children)
            part.LocalRotation = 90;
        Assert.Null(HitTest.At(Display.Column.Center + new Vector2(0, 170) * Display.Scale));
        Assert.Equal(figure, HitTest.At(Display.Column.Center));
    }

    [Fact]
    public void All_state_tables_can_be_read()
    {
        Assert.NotEmpty(AnimationLibrary.Names);
        Assert.All(AnimationLibrary.Names, name => Assert.NotNull(AnimationLibrary.Find(name)));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_porter_walks_where_he_is_sent()
    {
        var template = SceneObject.CreateTemplate("Porter");
        template.AddComponent<Figure>().Picture = SpriteLibrary.Get("Porter");
        var animator = template.AddComponent<Animator>();
        animator.Table = AnimationLibrary.Find("Porter");
        animator.CheckTemplate();

        animator = template.Copy().GetComponent<Animator>()!;
        animator.SetTrigger("WalkLeftUp");
        Frames();
        var porter = animator.Object.Find("Porter")!;
        Assert.Equal(new Vector2(-1, 1), porter.LocalScale);
        Assert.True(porter.Find("Body/Head/Back")!.ActiveSelf);
        animator.SetTrigger("StopWalk");
        Frames();
        Assert.Equal(Vector2.One, porter.LocalScale);
        Assert.False(porter.Find("Body/Head/Back")!.ActiveSelf);
    }
}
