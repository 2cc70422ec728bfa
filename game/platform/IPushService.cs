namespace Moonforge.Platform;

/// <summary>Messages that come from outside while the game is closed or open.</summary>
public interface IPushService
{
    /// <summary>The device is registered under a token.</summary>
    event Action<string>? tokenReceived;

    /// <summary>A message came in from a sender.</summary>
    event Action<string>? messageReceived;

    /// <summary>Finds out whether the device has all that messages need: "available", or what is wrong.</summary>
    Task<string> CheckDependencies();
}
