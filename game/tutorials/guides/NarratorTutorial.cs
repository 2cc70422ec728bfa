using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Somebody says what its settings name; then it is over.</summary>
public class NarratorTutorial : BaseTutorial
{
    private const double INTERVAL = 0.1;

    private NarratorDialog? m_narratorDialog;

    /// <summary>How many messages the player has read.</summary>
    public int narratorStepsCompleted { get; protected set; }

    public bool isSpeaking => m_narratorDialog is { isClosing: false } && m_narratorDialog.Exists();

    /// <summary>How high the speaker has to stand, so that what he speaks of can be seen.</summary>
    public virtual float speakerHeight => 0;

    public override IEnumerator<Wait> Initialize()
    {
        if (config == null)
            yield break;
        if (config.delay > 0)
            yield return Wait.Seconds(config.delay);
        initialized = true;
        while (!string.IsNullOrEmpty(config.displayedDialogName) && !ViewManager.instance.IsActiveDialog(config.displayedDialogName))
            yield return Wait.Seconds(INTERVAL);
        DisplayNarratorDialog(null, null);
    }

    public override bool IsInescapable() => initialized && isSpeaking;

    /// <summary>Says the first message that the player hasn't read, and what may be said after it.</summary>
    /// <param name="localizationKey">Whose messages; none means its own.</param>
    /// <param name="localizationReplacements">What stands in their gaps.</param>
    public virtual void DisplayNarratorDialog(string? localizationKey, IReadOnlyDictionary<string, string>? localizationReplacements)
    {
        if (config == null || narratorStepsCompleted >= config.narratorSteps)
            return;
        var first = narratorStepsCompleted + 1;
        if (!CanShowNarratorStep(first))
            return;
        if (config.narratorOptions is not { Count: > 0 })
        {
            Log.Warning("Cannot display narrator dialog; narrator options are null or empty.", this);
            return;
        }
        m_narratorDialog = DialogHelper.DisplayNarratorDialog(
            new()
            {
                message = GetMessage(first),
                narratorOptions = GetSpeaker(first),
                tutorial = this,
                onCloseCallback = OnNarratorDialogClose,
            },
            hideCurrentDialog: !config.stackDialog);
        foreach (var step in Enumerable.Range(first + 1, config.narratorSteps - first).Where(CanShowNarratorStep))
            m_narratorDialog?.Queue(GetMessage(step), GetSpeaker(step));

        string GetMessage(int step) => LocalizationManager.instance.GetText(
            $"TutorialMessage_{(string.IsNullOrEmpty(localizationKey) ? config.name : localizationKey)}_{step}", localizationReplacements);
    }

    /// <summary>All messages were read.</summary>
    public virtual void OnNarratorDialogClose() => OnFinished(track: true);

    /// <summary>A message was read.</summary>
    public virtual void CompleteCurrentStep() => narratorStepsCompleted++;

    /// <summary>Whether it is time for a message, counted from 1.</summary>
    public virtual bool CanShowNarratorStep(int narratorStep) => true;

    /// <summary>Nothing is left to be said of it.</summary>
    protected override void OnDestroyed() => StopSpeaking();

    protected void StopSpeaking()
    {
        if (isSpeaking)
            m_narratorDialog!.Close();
    }

    /// <summary>The last one that is named says the rest, too.</summary>
    private NarratorPanel.Options GetSpeaker(int step) => config!.narratorOptions![Math.Min(step, config.narratorOptions.Count) - 1];
}
