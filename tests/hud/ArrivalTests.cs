using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class ArrivalTests : ScreenTest
{
    private const int THIRD_OF_A_SECOND = 20;

    [Fact]
    public void A_dialog_swells_once_it_has_nearly_grown_and_rests_after_a_moment()
    {
        var frame = Box("Frame", Screen, 200, 100);
        frame.LocalScale = new Vector2(0.25f);
        frame.AddComponent<Overshoot>();
        Frames(THIRD_OF_A_SECOND);
        Assert.Equal(Matrix3x2.Identity, frame.Entrance);

        frame.LocalScale = Vector2.One;
        Frames(7);
        Assert.InRange(frame.Entrance.M11, 1.02f, 1.04f);
        AssertRests(frame);
    }

    [Fact]
    public void Rows_settle_one_after_another_and_late_ones_are_there_at_once()
    {
        var list = Box("List", Screen, 200, 1000);
        List<SceneObject> rows = [.. Enumerable.Range(0, 40).Select(i => Box("Row", list, 200, 100))];
        list.AddComponent<Cascade>();
        Frames(5);
        Assert.True(rows[0].Position.Y > rows[1].Position.Y && rows[1].Position.Y > rows[39].Position.Y);
        rows[2].SetParent(Screen);
        Frames();
        Assert.Equal(Matrix3x2.Identity, rows[2].Entrance);
        AssertRests([.. rows]);

        var late = Box("Late", list, 200, 100);
        Frames();
        Assert.Equal(0, late.Position.Y);
    }

    [Fact]
    public void A_row_answers_a_press_while_its_list_settles()
    {
        var list = Box("List", Screen, 200, 1000);
        var row = Box("Row", list, 200, 100);
        row.AddComponent<Button>();
        list.AddComponent<Cascade>();
        Frames(2);
        var (before, width) = (row.Position.Y, row.World.M11);

        Player.Press("Row", frames: 3);

        Assert.True(row.World.M11 < width);
        Assert.NotEqual(Matrix3x2.Identity, row.Entrance);
        Player.Release();
        AssertRests(row);
        Assert.Equal((0, 1), (row.Position.Y, row.World.M11));
        Assert.True(before < 0);
    }

    /// <summary>Nothing moves any more, and so nothing is drawn.</summary>
    private void AssertRests(params SceneObject[] objects)
    {
        Frames(THIRD_OF_A_SECOND);
        Assert.All(objects, moved => Assert.Equal(Matrix3x2.Identity, moved.Entrance));
        Redraw.Take();
        Frames(2);
        Assert.False(Redraw.IsNeeded);
    }
}
