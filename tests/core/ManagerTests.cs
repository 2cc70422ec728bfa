/*
 * Covers how manager singletons come into being: found in the scene or made on first access,
 * announced through an event, and placed below the root object in order of name. Two private
 * manager types serve as samples, so the tests control when an instance of them first appears.
 */
using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

public sealed class ManagerTests : GameTest
{
    [Fact]
    public void There_is_one_live_instance_which_is_told_of_once()
    {
        var told = new List<Component>();
        SingletonBehaviours.instanceAddedEvent += told.Add;
        Assert.False(BakerManager.exists);
        var placed = new SceneObject("Oven").AddComponent<BakerManager>();
        Assert.Same(placed, BakerManager.instance);
        Assert.Same(placed, BakerManager.instance);

        // With the placed instance destroyed, the next access makes a new object named after its
        // type. The event list ends with two entries although the first instance was read twice.
        placed.Object.DestroyNow();
        Assert.False(BakerManager.exists);
        var made = BakerManager.instance;
        Assert.Equal(nameof(BakerManager), made.Name);
        SingletonBehaviours.instanceAddedEvent -= told.Add;
        Assert.Equal([placed, made], told);
    }

    [Fact]
    public void New_managers_stand_below_the_root_by_their_names()
    {
        var root = GameManager.instance.Object;
        var before = root.Children.Select(child => child.Name).ToArray();
        Assert.Contains(nameof(TimeManager), before);

        Assert.Same(root, BakerManager.instance.Object.Parent);
        Assert.Same(root, ZealManager.instance.Object.Parent);
        // The two new names must be sorted in among the others, whose own order stays as it was.
        var names = root.Children.Select(child => child.Name).ToArray();
        Assert.Equal(names.Order(StringComparer.InvariantCulture), names);
        Assert.Equal(before, names.Except([nameof(BakerManager), nameof(ZealManager)]));

        Assert.Null(LogManager.instance.Object.Parent);
        Assert.Null(InputManager.instance.Object.Parent);
    }

    private sealed class BakerManager : BaseManager<BakerManager>;

    private sealed class ZealManager : BaseManager<ZealManager>;
}
