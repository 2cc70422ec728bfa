using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>The common dialog, spoken by a narrator.</summary>
public class NarratorConfirmDialog : ConfirmDialog
{
    public new class Options : ConfirmDialog.Options
    {
        public NarratorPanel.Options? narratorOptions;
        public bool playSFX;
    }
}
