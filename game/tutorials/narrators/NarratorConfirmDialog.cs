/*
 * Adds a speaker to the common confirm dialog: Populate shows the figure and may play its voice,
 * and OnUnstacked plays the figure again.
 */
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>The common dialog, spoken by a narrator.</summary>
public class NarratorConfirmDialog : ConfirmDialog
{
    public NarratorPanel? narratorPanel;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        // Common options, or own ones without a speaker, stop here: the base class has filled the
        // dialog, and the narrator panel stays untouched.
        if (options is not Options { narratorOptions: { } narrator } own)
            return;
        if (narratorPanel.Exists())
            narratorPanel.ShowNarrator(narrator);
        if (own.playSFX)
            NarratorVoice.Play(this, "Narrator_" + narrator.narratorName);
    }

    protected override void OnUnstacked()
    {
        base.OnUnstacked();
        if (narratorPanel is { narrator: not null })
            narratorPanel.PlayNarrator();
    }

    public new class Options : ConfirmDialog.Options
    {
        public NarratorPanel.Options? narratorOptions;
        public bool playSFX;
    }
}
