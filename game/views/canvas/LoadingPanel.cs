using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Window;
using Moonforge.Hud;
using Moonforge.Prestige;

namespace Moonforge.Views;

/// <summary>Shows how far the start, a restart or a download has come.</summary>
public sealed class LoadingPanel : BaseBehaviour
{
    /// <summary>How long a message stays, or nobody could read it.</summary>
    private const double MESSAGE_TIME = 0.7;

    private const float FADE_TIME = 0.25f;

    /// <summary>The title and all that is told below it.</summary>
    public CanvasGroup? front;

    public Label? buildVersionText;

    public Label? loadingText;

    /// <summary>The steps of a start.</summary>
    public ProgressBarBehaviour? loadingProgressBar;

    public ProgressBarBehaviour? downloadProgressBar;

    public LoadingTown? town;

    /// <summary>The picture with the town in it.</summary>
    public SceneObject? night;

    /// <summary>Takes the place of the town at night when the town moves on.</summary>
    public PrestigeTransition? transition;

    private string m_nextMessage = "";
    private double m_messageEnd;

    public bool isDownloading { get; private set; }

    /// <summary>Shows the panel afresh: no message and no bars.</summary>
    public void Show()
    {
        Fade(front, 1, 0);
        Fade(GetComponent<CanvasGroup>(), 1, 0);
        buildVersionText?.Text = "v" + BuildManifest.GetInfoText();
        loadingText?.Text = "";
        m_messageEnd = 0;
        SetLoadingText(null);
        loadingProgressBar?.Object.SetActive(false);
        town?.Restart(0);
        ShowTown(true);
        SetDownloadProgressActive(false);
        Object.SetActive(true);
        // Nobody watches a loading screen for its frames: they follow each other without a pause.
        FrameRate.IsUnlimited = true;
    }

    public void ShowTransition(int prestigeLevel)
    {
        ShowTown(false);
        transition?.Populate(prestigeLevel);
    }

    /// <summary>A move is seen to its end, also when the new crater is ready before.</summary>
    public IEnumerator<Wait> WaitForTransition()
    {
        if (transition is { isTurning: true })
            yield return Wait.Until(() => !transition.isTurning);
    }

    /// <summary>Lights the last lamps while the title fades, then lets the board be seen. It can be used at once.</summary>
    public void Hide()
    {
        FrameRate.IsUnlimited = false;
        var time = transition is { Object.ActiveSelf: true } ? 0 : Math.Max(town?.LightAll() ?? 0, FADE_TIME);
        Fade(front, 0, 0);
        Fade(GetComponent<CanvasGroup>(), 0, time)?.OnDone(() => Object.SetActive(false));
    }

    /// <summary>A message without a number of steps comes in the middle of a step, so the bar stays as it is.</summary>
    public void UpdateLoadingProgress(string? localizationKey = null, int currentProgress = 0, int maxProgress = 0)
    {
        SetLoadingText(localizationKey);
        if (maxProgress >= 1)
            SetLoadingProgressBar(currentProgress, maxProgress);
    }

    public void SetDownloadProgressActive(bool value)
    {
        isDownloading = value;
        if (value)
            SetLoadingText("DownloadingContent");
        if (!downloadProgressBar.Exists())
            return;
        downloadProgressBar.maxValue = 1;
        downloadProgressBar.Object.SetActive(value);
    }

    public void UpdateDownloadProgress(float downloadProgress)
    {
        if (downloadProgressBar.Exists())
            downloadProgressBar.currentValue = downloadProgress;
    }

    protected override void OnDisabled() => FrameRate.IsUnlimited = false;

    protected override void OnUpdate() => ShowMessage();

    private void ShowTown(bool isShown)
    {
        night?.SetActive(isShown);
        front?.Object.SetActive(isShown);
        transition?.SetActive(!isShown);
    }

    /// <summary>Lets taps through as soon as a part begins to go.</summary>
    private static Tween? Fade(CanvasGroup? group, float alpha, float delay)
    {
        if (!group.Exists())
            return null;
        Tween.CancelAll(group.Object);
        group.TakesPointers = alpha > 0;
        return Tween.Alpha(group, alpha, FADE_TIME).Delay(delay).InRealTime();
    }

    private void SetLoadingText(string? localizationKey)
    {
        m_nextMessage = string.IsNullOrEmpty(localizationKey)
            ? ""
            : LocalizationManager.instance.GetText("LoadingMessage_" + localizationKey);
        ShowMessage();
    }

    /// <summary>Shows the newest message once the last one could be read.</summary>
    private void ShowMessage()
    {
        if (loadingText?.Text == m_nextMessage || Clock.RealTime < m_messageEnd)
            return;
        loadingText?.Text = m_nextMessage;
        m_messageEnd = m_nextMessage == "" ? 0 : Clock.RealTime + MESSAGE_TIME;
    }

    private void SetLoadingProgressBar(int currentProgress, int maxProgress)
    {
        town?.light = (float)currentProgress / maxProgress;
        if (!loadingProgressBar.Exists())
            return;
        loadingProgressBar.maxValue = maxProgress;
        loadingProgressBar.currentValue = currentProgress;
        loadingProgressBar.Object.SetActive(true);
    }
}
