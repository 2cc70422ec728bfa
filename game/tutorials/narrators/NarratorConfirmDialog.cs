using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>The common dialog, spoken by a narrator.</summary>
public class NarratorConfirmDialog : ConfirmDialog
{
    public NarratorPanel? narratorPanel;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if (options is not Options { narratorOptions: { } narrator } own)
            return;
        if (narratorPanel.Exists())
            narratorPanel.Populate(narrator);
        if (own.playSFX)
            AudioManager.instance.PlayEffect("Narrator_" + narrator.narratorName);
    }

    public new class Options : ConfirmDialog.Options
    {
        public NarratorPanel.Options? narratorOptions;
        public bool playSFX;
    }
}
