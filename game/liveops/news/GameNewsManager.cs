/*
 * Takes the paper's articles from the config and keeps the name of the last one seen in a user
 * tag. Comparing that tag with the end of the list tells whether anything is unread. Until
 * Initialize has run the articles are null and nothing counts as unseen.
 */
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.LiveOps;

/// <summary>The town's paper, which ships with the game, and how far the player has read it.</summary>
public sealed class GameNewsManager : BaseManager<GameNewsManager>
{
    private const string LAST_SEEN_ARTICLE_TAG = "last_seen_news";

    public GameNewsConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> Initialize()
    {
        config = ConfigManager.instance.GetConfig<GameNewsConfig>();
        // A player created just now starts with the paper read, so stories from before don't count
        // as unseen.
        if (config == null)
            Log.Error("unable to load config.", this);
        else if (PlayFabManager.instance.newlyCreated)
            SetLastArticleSeen();
        initialized = true;
        yield return Wait.NextFrame;
    }

    public List<string>? GetArticles() => config?.articles;

    public string? GetLastArticle() => GetArticles()?.LastOrDefault();

    public string? GetLastSeenArticle() => UserManager.instance.GetTag(LAST_SEEN_ARTICLE_TAG, GameMode.Default);

    public void SetLastSeenArticle(string article) => UserManager.instance.SetTag(LAST_SEEN_ARTICLE_TAG, article, GameMode.Default);

    public void SetLastArticleSeen()
    {
        if (GetLastArticle() is { Length: > 0 } article)
            SetLastSeenArticle(article);
    }

    /// <summary>
    /// With a, b, c in the list, b in the tag means unread and c means read.
    /// </summary>
    public bool HasUnseenArticles() => GetLastArticle() is { Length: > 0 } article && article != GetLastSeenArticle();
}
