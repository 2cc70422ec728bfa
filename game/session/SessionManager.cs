using Moonforge.Core;

namespace Moonforge.Session;

/// <summary>Logs the player in, and loads and saves the player's state.</summary>
public sealed class SessionManager : BaseManager<SessionManager>
{
    /// <summary>Asks for a save at the next occasion.</summary>
    public void SaveUser()
    {
    }

    /// <summary>A new player's document.</summary>
    public UserModel? GetDefaultUser() => new();
}
