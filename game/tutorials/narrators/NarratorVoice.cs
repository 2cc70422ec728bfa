using Moonforge.Content;
using Moonforge.Views;

namespace Moonforge.Tutorials;

/// <summary>Lets somebody be heard as soon as the dialog that he speaks in is on top.</summary>
internal static class NarratorVoice
{
    public static void Play(BaseDialog dialog, string sound) => ViewManager.instance.StartSteps(PlayOnTop(dialog, sound));

    private static IEnumerator<Wait> PlayOnTop(BaseDialog dialog, string sound)
    {
        yield return Wait.EndOfFrame;
        yield return Wait.Until(() => !dialog.Exists() || dialog.isClosing || IsOnTop(dialog));
        if (dialog is { isClosing: false } && dialog.Exists())
            AudioManager.instance.PlayEffect(sound, supressWarning: true);
    }

    private static bool IsOnTop(BaseDialog dialog) =>
        dialog.Object.ActiveInTree && (dialog.isSpeech || ViewManager.instance.IsActiveDialog(dialog));
}
