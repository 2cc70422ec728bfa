/*
 * Fills the paper from GameNewsManager and then marks its newest story as read.
 */
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The town's paper, with the newest story on top.</summary>
public sealed class GameNewsDialog : BaseCellLayoutDialog<GameNewsCellLayout, GameNewsCell, GameNewsCell.CellData>
{
    public Button? forumsButton;

    private static GameNewsManager news => GameNewsManager.instance;

    public void Populate()
    {
        // The list runs from old to new, so index 0 ends at the bottom: a, b, c shows as c, b, a
        // with isLast on a.
        PopulateCells([.. (news.GetArticles() ?? []).Select((article, index) => new GameNewsCell.CellData(article, isLast: index == 0)).Reverse()]);
        forumsButton?.Object.SetActive(!string.IsNullOrEmpty(news.config?.forumLink));
        news.SetLastArticleSeen();
    }

    public void OnForumsClick()
    {
        if (news.config != null)
            Browser.Open(news.config.forumLink);
    }
}
