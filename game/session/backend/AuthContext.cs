namespace Moonforge.Session;

/// <summary>By what the backend knows the player: the device's id, or the publisher account. The names are stored.</summary>
public enum AuthContext
{
    None,
    CustomId,
    Pivora,
}
