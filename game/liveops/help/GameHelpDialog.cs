using Moonforge.Content;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>A page of the handbook: a picture, one thought, and the way to the others.</summary>
public sealed class GameHelpDialog : BaseDialog
{
    public Image? helpImage;
    public Label? hintLabel;
    public Label? descLabel;

    /// <summary>The way through the pages, and which one this is.</summary>
    public SceneObject? pagePanel;
    public Label? pageLabel;

    private string m_page = "";
    private bool m_disablePagination;

    private static GameHelpManager help => GameHelpManager.instance;

    public void Populate(string? page, bool disablePagination)
    {
        m_page = string.IsNullOrEmpty(page) ? help.GetFirstPage() : page;
        m_disablePagination = disablePagination;
        Refresh();
    }

    public void Refresh()
    {
        SetTitleText(help.GetHelpTitle(m_page));
        helpImage?.Sprite = SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("GameHelpIcon_", m_page);
        hintLabel?.Text = help.GetHelpHint(m_page);
        descLabel?.Text = help.GetHelpDesc(m_page);
        pagePanel?.SetActive(!m_disablePagination);
        pageLabel?.Text = $"{help.GetPageIndex(m_page, isOneBased: true)} / {help.GetMaxPages()}";
    }

    public void OnPrevPage() => Turn(help.GetPrevPage(m_page));

    public void OnNextPage() => Turn(help.GetNextPage(m_page));

    private void Turn(string page)
    {
        m_page = page;
        Refresh();
    }
}
