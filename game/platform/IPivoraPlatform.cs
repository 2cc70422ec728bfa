using Pivora;

namespace Moonforge.Platform;

/// <summary>What the game asks of the publisher's platform: an account, and a place for analytics.</summary>
public interface IPivoraPlatform
{
    /// <summary>Events by name: the account changed, its panel opens or has closed.</summary>
    event Action<string>? eventReceived;

    bool isReady { get; }

    bool isGuest { get; }

    /// <summary>0 for a guest.</summary>
    long userId { get; }

    string? userName { get; }

    /// <summary>Proves the account to the backend. Never goes into a log.</summary>
    string? authToken { get; }

    string sessionId { get; }

    AndroidAnalytics analytics { get; }

    void Start();

    void OpenAccountPanel();

    void SubmitStat(string name, long value);

    void OnPause();

    void OnResume();
}
