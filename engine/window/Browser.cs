using Moonforge.Engine.Logging;

namespace Moonforge.Engine.Window;

/// <summary>Opens web pages in the desktop's own browser.</summary>
public static class Browser
{
    /// <summary>Hands an address to the desktop, as one argument. The window sets it; without one, nothing opens.</summary>
    public static Action<string>? Opener { get; set; }

    /// <summary>Opens a page. Addresses come from data, so anything but an absolute web address is refused.</summary>
    public static void Open(string? address)
    {
        if (Uri.TryCreate(address, UriKind.Absolute, out var uri) && (uri.Scheme == Uri.UriSchemeHttps || uri.Scheme == Uri.UriSchemeHttp))
            Opener?.Invoke(uri.AbsoluteUri);
        else
            Log.Warning($"This is no web address: {address}");
    }
}
