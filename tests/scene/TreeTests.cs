using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

public class TreeTests : SceneTest
{
    [Fact]
    public void A_name_finds_a_direct_child_and_a_path_what_lies_deeper()
    {
        var top = new SceneObject("Top");
        _ = new SceneObject("Panel", top);
        var panel = new SceneObject("Panel", top);
        var label = new SceneObject("Label", panel);
        panel.SetActive(false);
        Assert.Same(label, top.Find("Panel/Label"));
        Assert.Null(top.Find("Label"));
        Assert.Null(top.Find("Panel/Other"));
        Assert.Null(top.Find("Pan"));
    }

    [Fact]
    public void Components_below_come_in_tree_order_with_or_without_inactive_ones()
    {
        var top = new SceneObject("Top");
        var first = new SceneObject("First", top);
        foreach (var sceneObject in new[] { top, first, new SceneObject("Deep", first), new SceneObject("Last", top) })
            sceneObject.AddComponent<Probe>();
        Assert.Equal(["Top", "First", "Deep", "Last"], Names(false));
        first.SetActive(false);
        Assert.Equal(["Top", "Last"], Names(false));
        Assert.Equal(["Top", "First", "Deep", "Last"], Names(true));

        // The answer can be worked through while the tree changes.
        foreach (var probe in top.GetComponentsBelow<Probe>(includeInactive: true))
            probe.Object.DestroyNow();

        IEnumerable<string> Names(bool includeInactive) =>
            top.GetComponentsBelow<Probe>(includeInactive).Select(probe => probe.Name);
    }

    [Fact]
    public void A_negative_scale_mirrors_what_lies_below_and_twice_restores_it()
    {
        var top = new SceneObject("Top") { AnchoredPosition = new Vector2(100, 0), LocalScale = new Vector2(-1, 1) };
        var turned = new SceneObject("Turned", top) { AnchoredPosition = new Vector2(10, 0), LocalRotation = 90 };
        var end = new SceneObject("End", turned) { AnchoredPosition = new Vector2(5, 0) };
        AssertNear(new Vector2(90, 5), end.Position);

        turned.LocalScale = new Vector2(1, -1);
        var right = new SceneObject("Right", turned) { AnchoredPosition = new Vector2(0, 5) };
        AssertNear(new Vector2(85, 0), right.Position);
        turned.LocalScale = Vector2.One;
        AssertNear(new Vector2(95, 0), right.Position);
    }

    [Theory]
    [InlineData(1, 1, 0)]
    [InlineData(2, 0.5f, 30)]
    [InlineData(-1, 1, 0)]
    [InlineData(-2, 2, 120)]
    public void A_new_parent_keeps_the_place_in_the_world_only_when_asked(float scaleX, float scaleY, float rotation)
    {
        var parent = new SceneObject("Parent")
        {
            Size = new Vector2(400, 200),
            AnchoredPosition = new Vector2(70, -30),
            LocalScale = new Vector2(scaleX, scaleY),
            LocalRotation = rotation,
        };
        var thing = new SceneObject("Thing") { AnchoredPosition = new Vector2(12, 34), LocalScale = new Vector2(3) };
        thing.SetParent(parent);
        AssertNear(new Vector2(12, 34), thing.LocalPosition);
        thing.SetParent(null);

        thing.SetParent(parent, keepWorldPlace: true);
        AssertNear(new Vector2(12, 34), thing.Position);
        // Unequal scales can't be taken back from a turned object; its place can.
        if (MathF.Abs(scaleX) == MathF.Abs(scaleY) || rotation == 0)
            AssertNear(new Vector2(15, 34), thing.ToWorld(new Vector2(1, 0)));
        thing.SetParent(null, keepWorldPlace: true);
        AssertNear(new Vector2(12, 34), thing.Position);
        AssertNear(new Vector2(3), thing.LocalScale);
    }

    [Fact]
    public void A_rectangle_is_right_whenever_it_is_read()
    {
        var parent = new SceneObject("Parent") { Size = new Vector2(200, 100) };
        var strip = new SceneObject("Strip", parent)
        {
            AnchorMin = new Vector2(0, 1),
            AnchorMax = new Vector2(1, 1),
            Pivot = new Vector2(0, 1),
            SizeDelta = new Vector2(-20, 30),
            AnchoredPosition = new Vector2(10, -5),
        };
        Assert.Equal(new Vector2(180, 30), strip.Size);
        AssertNear(new Vector2(-90, 45), strip.Position);
        parent.Size = new Vector2(400, 300);
        Assert.Equal(new Vector2(380, 30), strip.Size);
        AssertNear(new Vector2(-190, 145), strip.Position);
        strip.Position = Vector2.Zero;
        AssertNear(new Vector2(200, -150), strip.AnchoredPosition);
    }

    [Fact]
    public void An_object_cannot_lie_below_itself_nor_in_a_template()
    {
        var top = new SceneObject("Top");
        var child = new SceneObject("Child", top);
        Assert.Throws<InvalidOperationException>(() => top.SetParent(child));
        var template = SceneObject.CreateTemplate("Template");
        Assert.Throws<InvalidOperationException>(() => child.SetParent(template));
        Assert.Throws<InvalidOperationException>(() => template.Copy(template));
    }

    [Fact]
    public void A_tag_finds_an_active_object()
    {
        var hidden = new SceneObject("Hidden") { Tag = "MainCamera" };
        var camera = new SceneObject("Camera", new SceneObject("Top")) { Tag = "MainCamera" };
        hidden.SetActive(false);
        Assert.Same(camera, SceneTree.FindTagged("MainCamera"));
    }

    private static void AssertNear(Vector2 expected, Vector2 actual) =>
        Assert.True((expected - actual).Length() < 0.001f, $"{actual} instead of {expected}");
}
