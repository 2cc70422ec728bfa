namespace Moonforge.Tests.Scene;

/// <summary>A probe that also tells what happens in each frame.</summary>
public sealed class FrameProbe : Probe
{
    protected override void OnUpdate() => Tell("update");

    protected override void OnAnimate() => Tell("animate");

    protected override void OnLateUpdate() => Tell("late");
}
