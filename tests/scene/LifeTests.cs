using Moonforge.Engine;
using Moonforge.Engine.Scene;

namespace Moonforge.Tests.Scene;

public class LifeTests : ProbeTest
{
    [Fact]
    public void The_hooks_come_in_order()
    {
        var probe = Add<FrameProbe>("A");
        Assert.Equal("A created, A enabled", Probe.Told());
        Frames(2);
        Assert.Equal("A start, A update, A animate, A late, A update, A animate, A late", Probe.Told());

        probe.Object.SetActive(false);
        Frames();
        probe.Object.SetActive(true);
        probe.Enabled = false;
        Frames();
        Assert.Equal("A disabled, A enabled, A disabled", Probe.Told());

        probe.Object.Destroy();
        Assert.Equal("", Probe.Told());
        Frames();
        Assert.Equal("A destroyed", Probe.Told());
    }

    [Fact]
    public void A_copy_is_created_below_an_inactive_parent_except_for_what_the_template_keeps_inactive()
    {
        var template = Template("Panel", "Shown", "Hidden", "Hidden/Deep");
        template.Find("Hidden")!.SetActive(false);
        var parent = new SceneObject("Parent");
        parent.SetActive(false);

        var copy = template.Copy(parent);
        Assert.Equal("Panel created, Shown created", Probe.Told());
        copy.Find("Hidden")!.SetActive(true);
        Frames();
        Assert.Equal("", Probe.Told());
        parent.SetActive(true);
        Assert.Equal(
            "Hidden created, Deep created, Panel enabled, Shown enabled, Hidden enabled, Deep enabled", Probe.Told());
    }

    [Fact]
    public void What_a_created_hook_hides_moves_or_removes_has_no_effect_on_the_hooks_of_others()
    {
        var template = Template("Panel", "Hidden", "Moved", "Removed", "Last");
        template.GetComponent<Probe>()!.InHook = (panel, moment) =>
        {
            if (moment != "created")
                return;
            panel.Object.Find("Hidden")!.SetActive(false);
            panel.Object.Find("Moved")!.SetParent(null);
            panel.Object.Find("Removed")!.DestroyNow();
        };
        template.Copy();
        Assert.Equal(
            "Panel created, Hidden created, Moved created, Last created, Panel enabled, Moved enabled, Last enabled", Probe.Told());
    }

    [Fact]
    public void Without_the_created_hook_there_is_no_destroyed_hook()
    {
        var template = Template("Panel", "Hidden");
        template.Find("Hidden")!.SetActive(false);
        template.Copy().DestroyNow();
        Assert.Equal("Panel created, Panel enabled, Panel disabled, Panel destroyed", Probe.Told());
    }

    [Fact]
    public void Updates_run_in_order_of_creation_and_not_before_the_first_frame_hook()
    {
        Add<FrameProbe>("A");
        var b = Add<FrameProbe>("B");
        b.Object.SiblingIndex = 0;
        Probe.Told();
        Frames();
        Assert.Equal("A start, B start, A update, B update, A animate, B animate, A late, B late", Probe.Told());

        // Made in an update: started and drawn in the same frame, updated from the next one on.
        b.InHook = (_, moment) =>
        {
            b.InHook = null;
            Add<FrameProbe>("C");
        };
        Frames();
        Assert.Equal(
            "A update, B update, C created, C enabled, A animate, B animate, C start, A late, B late, C late", Probe.Told());
        Frames();
        Assert.StartsWith("A update, B update, C update", Probe.Told());
    }

    [Theory]
    [InlineData("late")]
    [InlineData("destroyed")]
    public void Whatever_is_in_the_picture_has_had_its_first_frame_hook(string madeIn)
    {
        var a = Add<FrameProbe>("A");
        a.InHook = (_, moment) =>
        {
            if (moment == madeIn)
                Add<Probe>("Latecomer");
            if (moment == "start")
                a.Object.Destroy();
        };
        var seen = "";
        FrameLoop.Draw = () => seen = Probe.Told();
        Frames();
        Assert.EndsWith("Latecomer start", seen);
    }

    [Fact]
    public void A_component_that_is_inactive_in_its_first_frame_starts_when_it_is_back()
    {
        var a = Add<Probe>("A");
        a.Object.SetActive(false);
        Frames(2);
        a.Object.SetActive(true);
        Assert.Equal("A created, A enabled, A disabled, A enabled", Probe.Told());
        Frames(2);
        Assert.Equal("A start", Probe.Told());
    }

    [Fact]
    public void A_failing_hook_ends_alone_and_is_logged_with_its_stack()
    {
        var failing = Add<FrameProbe>("A");
        failing.InHook = (_, moment) => throw new InvalidOperationException(moment);
        Add<FrameProbe>("B");
        failing.Object.Destroy();
        Probe.Told();
        Frames();
        Assert.Equal(
            "A start, B start, A update, B update, A animate, B animate, A late, B late, A disabled, A destroyed", Probe.Told());
        Assert.Equal(
            ["start", "update", "animate", "late", "disabled", "destroyed"], Complaints.Select(message => message.Split(": ")[1]));
        Assert.All(Entries, entry => Assert.Contains(nameof(A_failing_hook_ends_alone_and_is_logged_with_its_stack), entry.StackTrace));
    }

    [Fact]
    public void Hooks_for_sizes_and_children_are_guarded_too()
    {
        var touchy = new SceneObject("Touchy") { Size = new(10, 10) };
        touchy.AddComponent<Touchy>();
        _ = touchy.Size;
        touchy.Size = new(20, 20);
        _ = new SceneObject("Child", touchy);
        Assert.Equal(["Exception: size", "Exception: children"], Complaints);
    }

    private sealed class Touchy : Component
    {
        protected override void OnSizeChanged() => throw new Exception("size");

        protected override void OnChildrenChanged() => throw new Exception("children");
    }
}
