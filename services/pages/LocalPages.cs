using Moonforge.Engine.Window;

namespace Moonforge.Services;

/// <summary>
/// The game's own web pages, such as the one in the store where it is rated. There is the one on which subscriptions are ended,
/// and a sentence each on privacy and terms. Of all others the player is told that they are missing. Other people's pages are
/// the browser's.
/// </summary>
internal sealed class LocalPages : IDisposable
{
    private const string Host = "moonforge.example";

    private const string SubscriptionsPath = "/subscriptions";

    private readonly ServiceLog _log;
    private readonly LocalStore _store;
    private readonly Action<string>? _browser = Browser.Opener;

    public LocalPages(ServiceLog log, LocalStore store)
    {
        _log = log;
        _store = store;
        Browser.Opener = Open;
    }

    public void Dispose() => Browser.Opener = _browser;

    private void Open(string address)
    {
        var page = new Uri(address);
        if (page.Host != Host)
        {
            _browser?.Invoke(address);
            return;
        }
        _log.Write("page", address);
        if (page.AbsolutePath == SubscriptionsPath)
            SubscriptionsPanel.Open(_store);
        else
            PagePanel.Open(page);
    }
}
