using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.Window;
using Moonforge.Hud;

namespace Moonforge.Views;

/// <summary>Shows how far the start, a restart or a download has come.</summary>
public sealed class LoadingPanel : BaseBehaviour
{
    public Label? buildVersionText;

    public Label? loadingText;

    /// <summary>The steps of a start.</summary>
    public ProgressBarBehaviour? loadingProgressBar;

    public ProgressBarBehaviour? downloadProgressBar;

    public LoadingTown? town;

    public bool isDownloading { get; private set; }

    /// <summary>Shows the panel afresh: no message and no bars.</summary>
    public void Show()
    {
        SetText(buildVersionText, "v" + BuildManifest.GetInfoText(), suppressDebugLog: true);
        UpdateLoadingProgress();
        town?.Restart(0);
        SetDownloadProgressActive(false);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    public void UpdateLoadingProgress(string? localizationKey = null, int currentProgress = 0, int maxProgress = 0)
    {
        SetLoadingText(localizationKey);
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

    /// <summary>Nobody watches a loading screen for its frames: they follow each other without a pause.</summary>
    protected override void OnEnabled() => FrameRate.IsUnlimited = true;

    protected override void OnDisabled() => FrameRate.IsUnlimited = false;

    private void SetLoadingText(string? localizationKey) => SetText(
        loadingText,
        string.IsNullOrEmpty(localizationKey) ? "" : LocalizationManager.instance.GetText("LoadingMessage_" + localizationKey),
        suppressDebugLog: true);

    private void SetLoadingProgressBar(int currentProgress, int maxProgress)
    {
        if (town.Exists() && maxProgress >= 1)
            town.light = (float)currentProgress / maxProgress;
        if (!loadingProgressBar.Exists())
            return;
        if (maxProgress >= 1)
        {
            loadingProgressBar.maxValue = maxProgress;
            loadingProgressBar.currentValue = currentProgress;
        }
        loadingProgressBar.Object.SetActive(maxProgress >= 1);
    }
}
