namespace Moonforge.LiveOps;

/// <summary>Where a message lies. The names are part of texts.</summary>
public enum InboxType
{
    None,

    /// <summary>Messages from the makers, for both games.</summary>
    Admin,

    /// <summary>Those of the main game.</summary>
    Default,

    /// <summary>There is no such inbox.</summary>
    Global,

    /// <summary>Those of the current event; they go with it.</summary>
    UserEvent,
}
