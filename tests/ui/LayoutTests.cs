using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.UI;

public sealed class LayoutTests : SceneTest
{
    private readonly SceneObject _room;

    public LayoutTests() => _room = new SceneObject("Room") { Size = new Vector2(400, 300) };

    [Fact]
    public void A_line_places_its_active_children_from_the_left_with_padding_and_spacing()
    {
        var line = Group<HorizontalGroup>(_room, 400, 100);
        line.Padding = new Edges(10, 0, 30, 0);
        line.Spacing = 5;
        line.Alignment = Alignment.TopLeft;
        var first = Box(line.Object, 100, 40);
        var hidden = Box(line.Object, 100, 40);
        var ignored = Box(line.Object, 100, 40);
        ignored.AddComponent<LayoutElement>().IgnoresLayout = true;
        ignored.LocalPosition = new Vector2(7, 7);
        var last = Box(line.Object, 50, 100);
        hidden.SetActive(false);
        Frames();

        Assert.Equal(new Rect(10, 60, 100, 40), In(line.Object, first));
        Assert.Equal(new Rect(115, 0, 50, 100), In(line.Object, last));
        Assert.Equal(new Vector2(7, 7), ignored.LocalPosition);

        line.Alignment = Alignment.Right;
        hidden.SetActive(true);
        Frames();
        Assert.Equal(new Rect(110, 30, 100, 40), In(line.Object, first));
        Assert.Equal(new Rect(320, 0, 50, 100), In(line.Object, last));
    }

    [Fact]
    public void Left_over_room_goes_to_those_that_ask_for_it_and_missing_room_is_taken_from_texts()
    {
        var line = Group<HorizontalGroup>(_room, 400, 100);
        var icon = Box(line.Object, 100, 40);
        var text = Text(line.Object, area: 100 * 20);
        text.AddComponent<LayoutElement>().FlexibleWidth = 1;
        Frames();
        Assert.Equal(new Vector2(100, 40), icon.Size);
        Assert.Equal(300, text.Width);

        line.Object.Width = 150;
        Frames();
        Assert.Equal(100, icon.Width);
        Assert.Equal(new Vector2(50, 40), text.Size);
    }

    [Fact]
    public void What_moves_into_a_list_in_the_frame_it_was_made_counts_at_once()
    {
        var list = Group<VerticalGroup>(_room, 400, 0);
        list.Object.AddComponent<SizeFitter>().FitsHeight = true;
        var content = Group<VerticalGroup>(_room, 400, 0);
        Box(content.Object, 100, 40);
        content.Object.SetParent(list.Object);
        Frames();
        Assert.Equal(40, list.Object.Height);
    }

    [Fact]
    public void A_list_grows_with_the_text_deep_inside_it()
    {
        // A text that wraps, in a row, in a list that is as high as its rows.
        var list = Group<VerticalGroup>(_room, 200, 0);
        list.Object.AddComponent<SizeFitter>().FitsHeight = true;
        var row = Group<HorizontalGroup>(list.Object, 0, 0);
        row.Object.AddComponent<LayoutElement>().FlexibleWidth = 1;
        row.Padding = new Edges(10, 5, 10, 5);
        var text = Text(row.Object, area: 360 * 20);
        Box(list.Object, 50, 30);
        Frames();

        Assert.Equal(new Vector2(180, 40), text.Size);
        Assert.Equal(new Vector2(200, 50), row.Object.Size);
        Assert.Equal(80, list.Object.Height);

        text.GetComponent<FakeText>()!.Area = 180 * 20;
        LayoutQueue.Mark(text);
        LayoutQueue.Run();
        Assert.Equal(60, list.Object.Height);
    }

    [Fact]
    public void A_grid_fills_its_rows_and_wants_the_height_that_they_need()
    {
        var grid = Group<GridGroup>(_room, 330, 0);
        grid.CellSize = new Vector2(100, 50);
        grid.Spacing = new Vector2(10, 10);
        grid.Object.AddComponent<SizeFitter>().FitsHeight = true;
        var cells = Enumerable.Range(0, 4).Select(_ => Box(grid.Object, 1, 1)).ToList();
        Frames();
        Assert.Equal(110, grid.Object.Height);
        Assert.Equal(new Rect(5, 0, 100, 50), In(grid.Object, cells[3]));

        grid.Columns = 2;
        Frames();
        Assert.Equal(new Rect(170, 0, 100, 50), In(grid.Object, cells[3]));
    }

    [Fact]
    public void What_fails_is_logged_and_the_rest_is_laid_out()
    {
        var faulty = Group<HorizontalGroup>(_room, 200, 50);
        Text(faulty.Object, area: float.NaN).GetComponent<FakeText>()!.Fails = true;
        var line = Group<HorizontalGroup>(_room, 200, 50);
        var text = Text(line.Object, area: 100 * 20);
        Frames();
        Assert.Equal(100, text.Width);
        Assert.Contains("InvalidOperationException: no size", Complaints);
    }

    [Fact]
    public void Only_what_changed_is_laid_out_again()
    {
        var texts = new List<FakeText>();
        for (var i = 0; i < 3; i++)
        {
            var row = Group<HorizontalGroup>(_room, 200, 50);
            texts.Add(Text(row.Object, area: 100 * 20).GetComponent<FakeText>()!);
        }
        Frames(2);
        texts.ForEach(text => text.Asked = 0);
        Frames();
        Assert.All(texts, text => Assert.Equal(0, text.Asked));

        texts[1].Area = 50 * 20;
        LayoutQueue.Mark(texts[1].Object);
        Frames();
        Assert.Equal([0, 0], [texts[0].Asked, texts[2].Asked]);
        Assert.Equal(50, texts[1].Object.Width);
    }

    private static T Group<T>(SceneObject parent, float width, float height)
        where T : LayoutGroup, new()
    {
        var group = new SceneObject(typeof(T).Name, parent) { Size = new Vector2(width, height) };
        return group.AddComponent<T>();
    }

    private static SceneObject Box(SceneObject parent, float width, float height) =>
        new("Box", parent) { Size = new Vector2(width, height) };

    private static SceneObject Text(SceneObject parent, float area)
    {
        var text = new SceneObject("Text", parent);
        text.AddComponent<FakeText>().Area = area;
        return text;
    }

    /// <summary>The child's rectangle as seen from the lower left corner of the group.</summary>
    private static Rect In(SceneObject group, SceneObject child)
    {
        var corner = child.LocalPosition - child.Pivot * child.Size + group.Pivot * group.Size;
        return new Rect(MathF.Round(corner.X, 3), MathF.Round(corner.Y, 3), child.Width, child.Height);
    }

    /// <summary>Like a text: as long as one line of 20 units, and higher when it gets less width.</summary>
    private sealed class FakeText : Component, ISized
    {
        public float Area { get; set; }

        public int Asked { get; set; }

        public bool Fails { get; set; }

        public float PreferredWidth
        {
            get
            {
                Asked++;
                return Fails ? throw new InvalidOperationException("no size") : Area / 20;
            }
        }

        public float PreferredHeight => Object.Width > 0 ? Area / Object.Width : 0;
    }
}
