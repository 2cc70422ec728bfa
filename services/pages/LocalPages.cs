using Moonforge.Engine.Window;

namespace Moonforge.Services;

/// <summary>
/// The game's own web pages, such as the one in the store where it is rated. There are none yet, so it's written down who
/// wanted to go where, and the player is told. All other pages are the browser's.
/// </summary>
internal sealed class LocalPages : IDisposable
{
    private const string Host = "moonforge.example";

    private readonly ServiceLog _log;
    private readonly Action<string>? _browser = Browser.Opener;

    public LocalPages(ServiceLog log)
    {
        _log = log;
        Browser.Opener = Open;
    }

    public void Dispose() => Browser.Opener = _browser;

    private void Open(string address)
    {
        if (new Uri(address).Host != Host)
        {
            _browser?.Invoke(address);
            return;
        }
        _log.Write("page", address);
        PagePanel.Open(address);
    }
}
