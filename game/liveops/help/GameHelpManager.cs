using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>The handbook, which goes round: after the last page comes the first.</summary>
public sealed class GameHelpManager : BaseManager<GameHelpManager>
{
    private GameHelpConfig? m_config;

    public bool initialized { get; private set; }

    private List<string> pages => m_config?.pages ?? [];

    public IEnumerator<Wait> Initialize()
    {
        m_config = ConfigManager.instance.GetConfig<GameHelpConfig>();
        if (m_config == null)
            Log.Error("unable to load config.", this);
        initialized = true;
        yield return Wait.NextFrame;
    }

    public string GetFirstPage() => GetPage(0);

    public string GetHelpTitle(string page) => GetText("GameHelpTitle_", page);

    public string GetHelpHint(string page) => GetText("GameHelpHint_", page);

    public string GetHelpDesc(string page) => GetText("GameHelpDesc_", page);

    /// <summary>0 for a page that isn't in the book.</summary>
    public int GetPageIndex(string page, bool isOneBased) => pages.IndexOf(page) is >= 0 and var index ? index + (isOneBased ? 1 : 0) : 0;

    public int GetMaxPages() => pages.Count;

    public string GetPrevPage(string page) => GetPage(GetPageIndex(page, isOneBased: false) - 1);

    public string GetNextPage(string page) => GetPage(GetPageIndex(page, isOneBased: false) + 1);

    private string GetPage(int index) => pages.Count == 0 ? "" : pages[(index + pages.Count) % pages.Count];

    private static string GetText(string prefix, string page) => LocalizationManager.instance.GetPrefixedText(prefix, page);
}
