using Moonforge.Ads;
using Moonforge.Engine.Scene;

namespace Moonforge.Services;

/// <summary>
/// Films and favours on this machine. They are harmless: a film is a few seconds of one of the town's own, and a favour pays
/// once a day.
/// </summary>
public sealed class LocalAdverts(FavourBook favours) : IAdPlatform
{
    private readonly Queue<Action<IAdListener>> _notices = [];
    private Component? _panel;
    private bool _isStarted;
    private int _filmsShown;

    public IAdListener? listener { get; set; }

    /// <summary>Lets everything fail that is asked for, with this error.</summary>
    public string? Failure { get; set; }

    /// <summary>Whether there are films at all.</summary>
    public bool HasFilms { get; set; } = true;

    public bool isRewardedVideoAvailable => _isStarted && HasFilms && !_panel.Exists();

    public bool isInterstitialReady => false;

    public void Start(string appKey, string userId, string? segment) => _isStarted = true;

    public void ShowRewardedVideo(string? placementName)
    {
        if (Failure is { } error)
        {
            Tell(game => game.OnRewardedVideoShowFailed(error));
            return;
        }
        _panel = FilmPanel.Open(_filmsShown++, isSeen =>
        {
            if (isSeen)
                Tell(game => game.OnRewardedVideoRewarded());
            Tell(game => game.OnRewardedVideoClosed());
        });
        Tell(game => game.OnRewardedVideoOpened());
    }

    public void ShowOfferWall()
    {
        if (Failure is { } error)
        {
            Tell(game => game.OnOfferWallShowFailed(error));
            return;
        }
        _panel = OfferPanel.Open(favours, () => Tell(game => game.OnOfferWallClosed()));
        Tell(game => game.OnOfferWallOpened());
    }

    public void RequestOfferWallCredits()
    {
        if (Failure is { } error)
            Tell(game => game.OnOfferWallCreditsFailed(error));
        else if (favours.CollectThanks() is > 0 and var credits)
            Tell(game => game.OnOfferWallCredited(new() { ["credits"] = credits }));
    }

    public void LoadInterstitial() => Tell(game => game.OnInterstitialLoadFailed("There are none."));

    public void ShowInterstitial() => Tell(game => game.OnInterstitialShowFailed("There are none."));

    /// <summary>To be called once a frame: tells the game what has happened since the last one.</summary>
    public void Update()
    {
        for (var count = _notices.Count; count > 0; count--)
        {
            var notice = _notices.Dequeue();
            if (listener != null)
                notice(listener);
        }
    }

    private void Tell(Action<IAdListener> notice) => _notices.Enqueue(notice);
}
