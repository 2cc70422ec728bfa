using Moonforge.Core;

namespace Moonforge.Session;

/// <summary>Logs the player in, and loads and saves the player's state.</summary>
public sealed class SessionManager : BaseManager<SessionManager>
{
    /// <summary>Counters that live for one run of the game.</summary>
    public Dictionary<string, int> sessionCounters { get; } = [];

    /// <summary>Asks for a save at the next occasion.</summary>
    public void SaveUser()
    {
    }

    /// <summary>A new player's document.</summary>
    public UserModel? GetDefaultUser() => new();

    public int GetSessionCounter(string? counterName) =>
        string.IsNullOrEmpty(counterName) ? 0 : sessionCounters.GetValueOrDefault(counterName);

    public void SetSessionCounter(string? counterName, int counterValue)
    {
        if (!string.IsNullOrEmpty(counterName))
            sessionCounters[counterName] = counterValue;
    }

    public void IncrementSessionCounter(string? counterName) => SetSessionCounter(counterName, GetSessionCounter(counterName) + 1);
}
