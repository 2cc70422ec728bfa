/*
 * Plays a comic page by page. Populate resets the state and starts Begin, which calls NextPanel
 * after a short delay; from then on OnClick drives NextPanel. That method first plays the current
 * page's further animations, then turns to the next page, and closes the dialog after the last
 * one. A tap shuts m_allowClick and AllowClick opens it again a little later, so hasty taps can't
 * skip anything.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>A story in pictures, with music of its own. A tap anywhere leads on.</summary>
public class ComicDialog : BaseDialog
{
    private const float FADE_TIME = 2;
    private const float DISMISS_DELAY = 1;
    private const float START_DELAY = 0.5f;

    /// <summary>Until a new page hides what lies below it.</summary>
    private const float COVER_TIME = 0.3f;

    /// <summary>In the order in which they come.</summary>
    public List<ComicPanel>? comicPanels;

    /// <summary>
    /// At -1 no page is shown yet: currentPanel is null, and the first NextPanel turns to page 0.
    /// </summary>
    private int m_currentPanelIndex = -1;
    private int m_currentAnimationPanelIndex;
    private bool m_allowClick;

    public Options? options { get; private set; }

    private ComicPanel? currentPanel => comicPanels?.ElementAtOrDefault(m_currentPanelIndex);

    public void Populate(Options? options)
    {
        this.options = options;
        AudioManager.instance.PlayMusic(MusicName.ComicFTUE);
        m_allowClick = false;
        (m_currentPanelIndex, m_currentAnimationPanelIndex) = (-1, 0);
        comicPanels?.ForEach(panel => panel.SetActive(false));
        StartSteps(Begin());
    }

    public void OnClick()
    {
        if (!m_allowClick || isClosing)
            return;
        m_allowClick = false;
        currentPanel?.TapToContinue(false);
        NextPanel();
    }

    /// <summary>The board comes out of the picture, with its own music.</summary>
    protected override void BeginClosing(bool skipTween)
    {
        ComicFadeOutAnimation(FADE_TIME, 0, CloseNow);
        if (PrestigeManager.instance.activeLevelConfig is { } level)
            AudioManager.instance.PlayMusic(EnumUtil.Parse<MusicName>(level.musicName));
    }

    private IEnumerator<Wait> Begin()
    {
        yield return Wait.Seconds(START_DELAY);
        NextPanel();
    }

    private void NextPanel()
    {
        // With an animationPanelCount of 2, the first two taps on a page trigger its animations
        // and the third turns the page.
        if (currentPanel is { } panel && m_currentAnimationPanelIndex < panel.animationPanelCount)
        {
            m_currentAnimationPanelIndex++;
            panel.NextAnimationPanel();
        }
        else if (m_currentPanelIndex + 1 >= (comicPanels?.Count ?? 0))
        {
            Close();
            return;
        }
        else
        {
            // The old page is handed over before the index moves, so the delayed Unfocus hides
            // that one and not the page that has just been activated.
            StartSteps(Cover(currentPanel));
            m_currentPanelIndex++;
            m_currentAnimationPanelIndex = 0;
            currentPanel!.Activate();
        }
        StartSteps(AllowClick());
        AudioManager.instance.PlayEffect("UI_Next");
    }

    private static IEnumerator<Wait> Cover(ComicPanel? panel)
    {
        yield return Wait.Seconds(COVER_TIME);
        panel?.Unfocus();
    }

    private IEnumerator<Wait> AllowClick()
    {
        yield return Wait.RealSeconds(DISMISS_DELAY);
        currentPanel?.TapToContinue(true);
        m_allowClick = true;
    }

    public sealed class Options;
}
