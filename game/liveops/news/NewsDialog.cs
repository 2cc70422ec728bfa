/*
 * Builds a page and a dot for each message and keeps title, arrows, dots and buttons in step with
 * the pager. Populate hooks up the pager, adds the pages and sets up the first one; from then on
 * OnPageReached does the same for each page the pager arrives at. Populate adds to what is there,
 * so it is to be called once for a dialog.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Templates;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The news, a page for each. A page that comes into view has been seen.</summary>
public sealed partial class NewsDialog : BaseDialog
{
    private const string TITLE_DEFAULT_TEXT_KEY = "News";

    public Button? nextButton;
    public Button? backButton;
    public Pager? pageScroller;
    public SceneObject? pageScrollerContent;

    [TemplateName]
    public NewsDialogCell? pageScrollerContentChildReference;

    /// <summary>Arrows and dots, which a single page doesn't need.</summary>
    public SceneObject? pagination;
    public SceneObject? paginationParent;

    [TemplateName]
    public Image? paginationChildReference;
    public Color currentDotColor = Color.White;
    public Color dotColor = Color.White;

    private readonly List<Image> m_dots = [];

    public List<NewsDialogCell> dialogCells { get; } = [];

    public NewsMessageConfig? currentMessage { get; private set; }

    public void Populate(List<NewsMessageConfig>? messages)
    {
        pageScroller?.PageChangeStarted += HideButtons;
        pageScroller?.PageChangeEnded += OnPageReached;
        if (messages == null)
        {
            Log.Warning("Messages are null.", this);
            return;
        }
        messages.ForEach(AddPage);
        pagination?.SetActive(messages.Count > 1);
        // Sets up the first page without waiting for a page change. An empty list gets here too:
        // both arrows go dead and nothing is marked as seen.
        OnPageReached(0);
    }

    public void OnNextButtonClick() => pageScroller?.GoToNext();

    public void OnBackButtonClick() => pageScroller?.GoToPrevious();

    private void AddPage(NewsMessageConfig message)
    {
        // The dot comes after its cell, so a page that can't be made leaves no stray dot.
        if (SceneObjectUtil.AddChildComponent(pageScrollerContent, pageScrollerContentChildReference) is not { } cell)
            return;
        cell.Populate(message);
        dialogCells.Add(cell);
        if (SceneObjectUtil.AddChildComponent(paginationParent, paginationChildReference) is { } dot)
            m_dots.Add(dot);
    }

    private void OnPageReached(int index)
    {
        // With three pages, index 0 turns off the back arrow, index 2 the next arrow, and index 1
        // neither.
        backButton?.Interactable = index > 0;
        nextButton?.Interactable = index < dialogCells.Count - 1;
        for (var i = 0; i < m_dots.Count; i++)
            m_dots[i].Color = i == index ? currentDotColor : dotColor;
        if (dialogCells.ElementAtOrDefault(index)?.message is not { } message)
            return;
        currentMessage = message;
        SetTitleText(GetText(message.messageTitleKey, TITLE_DEFAULT_TEXT_KEY));
        ShowButtons(message);
        // Marked page by page, so those the player doesn't turn to stay news for the next time.
        NewsManager.instance.SetUserHasSeenMessage(message);
        AnalyticsHelper.TrackNavActionEvent(nameof(NewsDialog), null, message.messageID, AnalyticsHelper.NAV_ACTION_IMPRESSION);
    }

    private static string GetText(string? key, string defaultKey) =>
        LocalizationManager.instance.GetText(string.IsNullOrEmpty(key) ? defaultKey : key);
}
