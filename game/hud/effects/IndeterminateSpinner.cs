namespace Moonforge.Hud;

/// <summary>Turns its object for as long as it is there: "please wait".</summary>
public sealed class IndeterminateSpinner : Component
{
    public bool clockwise;

    /// <summary>Degrees a second, in real time.</summary>
    public float speed = 360;

    protected override void OnUpdate()
    {
        var turn = speed * Clock.UnscaledDeltaTime;
        Object.LocalRotation = (Object.LocalRotation + (clockwise ? -turn : turn)) % 360;
    }
}
