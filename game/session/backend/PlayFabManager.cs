using Moonforge.Core;

namespace Moonforge.Session;

/// <summary>The game's client of the cloud backend.</summary>
public sealed class PlayFabManager : BaseManager<PlayFabManager>
{
    /// <summary>The last login created the account.</summary>
    public bool newlyCreated { get; set; }

    /// <summary>The country of the player's last login, as a code; none when it isn't known.</summary>
    public string? getPlayerCountry { get; private set; }
}
