using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Window;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Platform;

/// <summary>The question, and what follows its answers.</summary>
public sealed partial class RatingsManager
{
    private const string BUNDLE_ID = "%%bundleId%%";

    public bool TryShowRatingsDialog()
    {
        if (!CanPrompt())
            return false;
        var dialog = DialogHelper.DisplayNarratorConfirmDialog(MakeOptions(
            "Prompt", NarratorStateName.HAPPY, "Positive", OnPositiveAnswer, "Negative", OnNegativeAnswer, playSFX: true));
        if (dialog == null)
            return false;
        IncrementPrompts();
        return true;
    }

    public void DeepLinkToRate() => Open(config?.rateUrlAndroid);

    public void DeepLinkToFeedback() => Open(config?.feedbackUrlAndroid);

    public void DeepLinkToSupport() => Open(config?.supportUrlAndroid);

    private void OnPositiveAnswer()
    {
        TrackAnswer("yes_button");
        DialogHelper.DisplayNarratorAcceptDialog(MakeOptions("Positive", NarratorStateName.HAPPY, "Rate", DeepLinkToRate));
    }

    private void OnNegativeAnswer()
    {
        TrackAnswer("no_button");
        DialogHelper.DisplayNarratorConfirmDialog(MakeOptions(
            "Negative", NarratorStateName.NEUTRAL, "Feedback", DeepLinkToFeedback, "Support", DeepLinkToSupport));
    }

    private static void TrackAnswer(string button) =>
        AnalyticsHelper.TrackNavActionEvent("prestige_5", "RatingsFlow", button, AnalyticsHelper.NAV_ACTION_CLICKED);

    private static NarratorConfirmDialog.Options MakeOptions(
        string message, string mood, string acceptText, Action onAccept, string? cancelText = null, Action? onCancel = null, bool playSFX = false)
    {
        var texts = LocalizationManager.instance;
        return new()
        {
            messageText = texts.GetPrefixedText("ConfirmMessage_", "RatingsDialog_" + message),
            acceptButtonText = texts.GetPrefixedText("ButtonText_", "RatingsDialog_" + acceptText),
            acceptButtonCallback = onAccept,
            cancelButtonText = cancelText == null ? null : texts.GetPrefixedText("ButtonText_", "RatingsDialog_" + cancelText),
            cancelButtonCallback = onCancel,
            narratorOptions = new() { narratorName = NarratorName.PROSPECTOR, narratorState = mood },
            playSFX = playSFX,
        };
    }

    private static void Open(string? link)
    {
        if (!string.IsNullOrEmpty(link))
            Browser.Open(link.Replace(BUNDLE_ID, SystemInfoHelper.bundleIdentifier));
    }
}
