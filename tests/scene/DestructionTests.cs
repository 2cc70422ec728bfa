using Moonforge.Engine;
using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Scene;

public class DestructionTests : ProbeTest
{
    [Fact]
    public void Who_holds_something_destroyed_reads_it_as_gone()
    {
        var probe = Add<Probe>("A", new SceneObject("Parent"));
        var parent = probe.Object.Parent!;
        Assert.True(probe.Exists());
        parent.DestroyNow();
        Assert.False(parent.Exists());
        Assert.False(probe.Object.Exists());
        Assert.False(probe.Exists());

        // Absent, also as a parent.
        var orphan = new SceneObject("Orphan", parent);
        Assert.Null(orphan.Parent);
        Assert.True(orphan.ActiveInTree);
        orphan.SetParent(new SceneObject("New"));
        orphan.SetParent(parent);
        Assert.Null(orphan.Parent);
    }

    [Fact]
    public void Destruction_waits_for_the_end_of_the_frame_or_for_a_delay_and_hides_the_name_meanwhile()
    {
        var top = new SceneObject("Top");
        var soon = new SceneObject("Thing", top);
        var later = new SceneObject("Later", top);
        var other = new SceneObject("Thing", top);
        soon.Destroy();
        later.Destroy(delay: 0.5);
        Assert.True(soon.Exists());
        Assert.Same(other, top.Find("Thing"));
        Assert.Null(top.Find("Later"));

        Frames();
        Assert.False(soon.Exists());
        Frames(2, 0.2);
        Assert.True(later.Exists());
        Frames(1, 0.2);
        Assert.False(later.Exists());
        Assert.Equal([other], top.Children);
    }

    [Fact]
    public void Last_hooks_run_from_the_top_down_and_what_they_move_out_lives_on()
    {
        var pool = new SceneObject("Pool");
        var board = Add<Probe>("Board");
        var drone = Add<Probe>("Drone", new SceneObject("Drones", board.Object));
        var slot = Add<Probe>("Slot", board.Object);
        slot.InHook = (_, moment) =>
        {
            if (moment == "destroyed")
                drone.Object.SetParent(pool);
        };
        Frames();
        Probe.Told();
        board.Object.DestroyNow();
        Assert.Equal("Board disabled, Board destroyed, Slot disabled, Slot destroyed", Probe.Told());
        Assert.True(drone.Exists());
        Assert.True(drone.IsActiveAndEnabled);
        Assert.False(slot.Exists());
    }

    [Fact]
    public void Last_hooks_may_destroy_and_create_without_end()
    {
        var a = Add<Probe>("A");
        var b = Add<Probe>("B", a.Object);
        var c = Add<Probe>("C", a.Object);
        a.InHook = (_, moment) =>
        {
            a.DestroyNow();
            a.Object.DestroyNow();
            c.Object.DestroyNow();
        };
        b.InHook = (_, moment) =>
        {
            if (moment == "destroyed")
                Add<Probe>("D", a.Object);
        };
        Probe.Told();
        a.Object.DestroyNow();
        Assert.Equal(
            "A disabled, C disabled, C destroyed, A destroyed, B disabled, B destroyed, "
            + "D created, D enabled, D disabled, D destroyed",
            Probe.Told());
        Assert.Empty(SceneTree.Roots);
    }

    [Fact]
    public void A_component_can_go_alone()
    {
        var probe = Add<Probe>("A");
        probe.Destroy();
        Frames();
        Assert.False(probe.Exists());
        Assert.True(probe.Object.Exists());
        Assert.Null(probe.Object.GetComponent<Probe>());
        Assert.EndsWith("A disabled, A destroyed", Probe.Told());
    }

    [Fact]
    public void A_reload_takes_the_old_scene_with_all_it_creates_and_leaves_the_survivors()
    {
        var survivor = Add<Probe>("Survivor");
        survivor.Object.SurvivesReload = true;
        Add<Probe>("Old").InHook = (_, moment) =>
        {
            if (moment == "destroyed")
                Add<Probe>("Remains");
        };
        Frames();
        Probe.Told();
        FrameLoop.Reload(() => Add<Probe>("New"));
        Assert.Equal("", Probe.Told());
        Frames();
        Assert.Equal(
            "Old disabled, Old destroyed, Remains created, Remains enabled, Remains disabled, Remains destroyed, "
            + "New created, New enabled, New start",
            Probe.Told());
        Assert.Equal(["Survivor", "New"], SceneTree.Roots.Select(root => root.Name));
    }

    [Fact]
    public void The_quit_notice_reaches_everything_before_the_first_destroyed_hook()
    {
        Add<Probe>("A").Object.SetActive(false);
        Add<Probe>("B").Object.SurvivesReload = true;
        Probe.Told();
        FrameLoop.Quit();
        Assert.Equal("A quit, B quit, A destroyed, B disabled, B destroyed", Probe.Told());
    }
}
