using System.Numerics;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class UIUtilTests : ScreenTest
{
    [Theory]
    [InlineData(3000, 1000, false, 0.5f)]
    [InlineData(3000, 1000, true, 0.75f)]
    [InlineData(3000, 2900, false, 0)]
    [InlineData(600, 300, false, 1)]
    public void A_list_scrolls_to_a_child_as_far_as_it_can(float length, float depth, bool centerChild, float expected)
    {
        var view = Box("List", Screen, 600, 1000).AddComponent<ScrollView>();
        view.Content = Box("Content", view.Object, 600, length);
        view.Content.Pivot = new Vector2(0.5f, 1);
        view.Content.AnchoredPosition = new Vector2(0, 500);
        var child = Box("Child", view.Content, 600, 100, y: length / 2 - depth);

        UIUtil.SnapToChildVertical(view, child, forceUpdateCanvases: true, centerChild);

        Assert.Equal(expected, view.VerticalPosition, 3);
        Assert.Equal(length > 1000, view.Content.AnchoredPosition.Y != 500);
    }

    [Theory]
    [InlineData(250, 200)]
    [InlineData(-250, -200)]
    [InlineData(30, 30)]
    public void A_child_is_kept_between_its_parents_sides(float x, float expected)
    {
        var child = Box("Child", Box("Parent", Screen, 500, 100), 100, 50, x, y: 7);
        UIUtil.ClampToParentX(child.Parent, child);
        Assert.Equal(new Vector2(expected, 7), child.AnchoredPosition);
    }

    [Fact]
    public void Something_can_be_placed_over_a_thing_that_stands_elsewhere()
    {
        var thing = Box("Thing", Box("One", Screen, 10, 10, x: 100, y: 50), 10, 10, x: 20);
        var pointer = Box("Pointer", Box("Other", Screen, 10, 10, x: -200), 10, 10, x: 5);
        pointer.AnchoredPosition = UIUtil.GetPositionRelative(thing, pointer);
        Assert.Equal(thing.Position, pointer.Position);
    }
}
