/*
 * Shows one of two comic dialogs, chosen by isComicTwo in the settings, and finishes once a comic
 * dialog closes.
 */
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>See a comic to its end.</summary>
public sealed class FTUETutorialComicStep : FTUETutorialStep
{
    public override IEnumerator<Wait> Initialize()
    {
        initialized = true;
        var dialog = config is FTUETutorialComicStepConfig { isComicTwo: true }
            ? DialogHelper.DisplayComicDialog<ComicTwoDialog>(new())
            : DialogHelper.DisplayComicDialog<ComicDialog>(new());
        // Nobody is to wait for a comic that can't be shown.
        if (dialog == null)
            OnFinished(track: false);
        yield return Wait.NextFrame;
    }

    protected override void OnCreated() => BaseDialog.OnDialogClosed += OnDialogClosed;

    protected override void OnDestroyed()
    {
        // The event is static, so a handler left on it would keep this step reachable and still be
        // called.
        BaseDialog.OnDialogClosed -= OnDialogClosed;
        base.OnDestroyed();
    }

    private void OnDialogClosed(BaseDialog dialog)
    {
        // ComicTwoDialog derives from ComicDialog, so both kinds pass; other dialogs that close
        // meanwhile don't end the step.
        if (dialog is ComicDialog)
            OnFinished(track: true);
    }
}
