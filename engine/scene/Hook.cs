namespace Moonforge.Engine.Scene;

/// <summary>The moments in a component's life.</summary>
internal enum Hook
{
    Created,
    Enabled,
    Start,
    Update,
    Animate,
    LateUpdate,
    Disabled,
    Destroyed,
    Pause,
    Quit,
    SizeChanged,
    ChildrenChanged,
}
