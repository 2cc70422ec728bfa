using Moonforge.Engine.Scene;
using Moonforge.Platform;

namespace Moonforge.Services;

/// <summary>Registers this machine for messages from outside, although none come here.</summary>
internal sealed class LocalPush : IPushService
{
    private readonly string _token = Guid.NewGuid().ToString();
    private Action<string>? _untold;

    public event Action<string>? tokenReceived
    {
        add => _untold += value;
        remove => _untold -= value;
    }

    public event Action<string>? messageReceived
    {
        add { }
        remove { }
    }

    public Task<string> CheckDependencies() => Task.FromResult("available");

    /// <summary>Tells the token to whoever has begun to listen. It never changes, so once is enough.</summary>
    public void Update()
    {
        var listeners = _untold;
        _untold = null;
        listeners.Raise(_token);
    }
}
