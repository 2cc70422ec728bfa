namespace Moonforge.Engine.Input;

/// <summary>The keys that mean something; all others are <see cref="Other"/>.</summary>
public enum Key
{
    Other,
    Escape,
    Enter,
    Backspace,
    Delete,
    Left,
    Right,
    Home,
    End,
}
