/*
 * Exercises the helpers that search, change, copy and destroy scene objects and their components.
 * Each test builds a small tree below a shared root, mostly with a function that gives every child
 * an Image, then calls a helper and compares names, order or logged warnings. Missing objects are
 * expected to cost a warning and a null result, not an exception.
 */
using System.Numerics;
using Halvix;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

public sealed class SceneHelperTests : SceneTest
{
    private readonly SceneObject _root;

    public SceneHelperTests() => _root = new SceneObject("Root");

    /// <summary>
    /// Each row pairs the exact warning, final full stop or not, with a call that takes the missing
    /// object and whether to keep quiet.
    /// </summary>
    public static TheoryData<string, Action<SceneObject?, bool>> Operations() => new()
    {
        { "Cannot attach child; parent is null.", (gone, quiet) => SceneObjectUtil.AttachChild(gone, gone, suppressDebugLog: quiet) },
        { "Cannot add child; childPrefab is null.", (gone, quiet) => SceneObjectUtil.AddChild(gone, gone, suppressDebugLog: quiet) },
        { "Cannot destroy children; go is null.", (gone, quiet) => SceneObjectUtil.DestroyChildren(gone, suppressDebugLog: quiet) },
        { "Cannot iterate children; go is null.", (gone, quiet) => SceneObjectUtil.IterateChildren(gone, _ => { }, suppressDebugLog: quiet) },
        { "Cannot find child; go is null.", (gone, quiet) => SceneObjectUtil.FindChildComponent<Image>(gone, "A", quiet) },
        { "Cannot find ancestor; go is null.", (gone, quiet) => SceneObjectUtil.FindAncestor(gone, "A", quiet) },
        { "Cannot set children active; go is null.", (gone, quiet) => SceneObjectUtil.SetChildrenActive(gone, true, quiet) },
        { "Cannot get component Image; go is null", (gone, quiet) => ComponentUtil.DestroyComponent<Image>(gone, suppressDebugLog: quiet) },
        { "Cannot get or create component Image; go is null", (gone, quiet) => ComponentUtil.GetOrCreateComponent<Image>(gone, quiet) },
        { "Cannot copy component Image; SceneObject to copy into is not set", (gone, quiet) => ComponentUtil.AddComponentCopy<Image>(gone, null, quiet) },
        { "Cannot get flip transform; transform is null.", (gone, quiet) => TransformUtil.FlipTransformHorizontal(gone, quiet) },
    };

    [Theory]
    [MemberData(nameof(Operations))]
    public void What_is_missing_or_destroyed_costs_a_warning(string warning, Action<SceneObject?, bool> operation)
    {
        // The reference itself is not null after this, so the helpers must recognise a destroyed
        // object as missing. The quiet call logs nothing; the two loud ones, with the destroyed
        // object and with null, log the same warning.
        _root.DestroyNow();
        operation(_root, true);
        Assert.Empty(Complaints);
        operation(_root, false);
        operation(null, false);
        Assert.Equal([warning, warning], Complaints);
    }

    [Fact]
    public void Components_below_come_level_by_level()
    {
        // The tree is First with Deep, Hidden with Unseen, and Second with Deeper, which holds
        // Deepest. Names come out by level, not by branch, so Deep follows Second.
        var first = Add("First", _root);
        var hidden = Add("Hidden", _root);
        var second = Add("Second", _root);
        Add("Deep", first);
        Add("Unseen", hidden);
        Add("Deepest", Add("Deeper", second));
        // Without an Image of its own the root could not show up when the parent is included.
        _root.AddComponent<Image>();
        hidden.SetActive(false);

        // Hidden is inactive and takes Unseen with it. Depth 0 means direct children only, and
        // depth 1 adds their children.
        Assert.Equal("First Second Deep Deeper Deepest", Below(includeInactive: false));
        Assert.Equal("First Second Deep Deeper", Below(includeInactive: false, depth: 1));
        Assert.Equal("First Hidden Second", Below(includeInactive: true, depth: 0));
        Assert.Equal("Root First Hidden Second Deep Unseen Deeper Deepest", Below(includeInactive: true, inclideParent: true));
        Assert.Equal("Deep", SceneObjectUtil.GetChildComponentInChildren<Image>(_root, "Deep", includeInactive: false)?.Name);
        // Finding nothing gives null and not an empty list, so callers have to check for it.
        Assert.Null(SceneObjectUtil.GetChildrenTransforms(hidden.Find("Unseen"), includeInactive: true));
        Assert.Null(SceneObjectUtil.GetComponentsInChildren<Canvas>(_root, includeInactive: true));

        string Below(bool includeInactive, bool inclideParent = false, int depth = int.MaxValue) => string.Join(
            ' ', SceneObjectUtil.GetComponentsInChildren<Image>(_root, includeInactive, inclideParent, depth)!.Select(image => image.Name));
    }

    [Fact]
    public void Only_what_is_above_is_an_ancestor()
    {
        // The child shares its parent's name, so a search that began with the object itself would
        // return the wrong one.
        var inner = Add("Root", _root);
        Assert.Same(_root, SceneObjectUtil.FindAncestor(inner, "Root"));
        Assert.Null(SceneObjectUtil.FindAncestor(_root, "Root"));
        // The child has an Image, but only those above it count; the root gets one in the next
        // line.
        Assert.Null(ComponentUtil.GetComponentInAncestors<Image>(inner));
        _root.AddComponent<Image>();
        Assert.Same(_root, ComponentUtil.GetComponentInAncestors<Image>(inner)!.Object);
        Assert.Equal(["Could not find ancestor Root of Root.", "Could not get component Image in ancestors of Root."], Complaints);
    }

    [Fact]
    public void Children_go_at_the_end_of_the_frame_or_at_once()
    {
        Add("A", _root);
        // Made without the helper function, B has no Image and so survives the removal by
        // component.
        new SceneObject("B", _root);
        SceneObjectUtil.DestroyChildrenWithComponent<Image>(_root, immediate: true);
        Assert.Equal(["B"], _root.Children.Select(child => child.Name));
        // Without the immediate flag the child stays listed until the frame has run.
        SceneObjectUtil.DestroyChildren(_root);
        Assert.Single(_root.Children);
        Frames();
        Assert.Empty(_root.Children);
    }

    [Fact]
    public void A_copied_component_has_the_values_of_its_source()
    {
        var source = Add("A", _root).GetComponent<Image>()!;
        source.FillAmount = 0.25f;
        // The fill amount comes from the source, while the name is that of the object the copy was
        // added to.
        var copy = ComponentUtil.AddComponentCopy(new SceneObject("B"), source)!;
        Assert.Equal(("B", 0.25f), (copy.Name, copy.FillAmount));
        TransformUtil.FlipTransformHorizontal(copy.Object);
        Assert.Equal(new Vector2(-1, 1), copy.Object.LocalScale);
    }

    private static SceneObject Add(string name, SceneObject parent)
    {
        var child = new SceneObject(name, parent);
        child.AddComponent<Image>();
        return child;
    }
}
