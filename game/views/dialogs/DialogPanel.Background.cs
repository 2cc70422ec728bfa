using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;

namespace Moonforge.Views;

/// <summary>What lies behind the top dialog: the blurred board, and the veils that dim it. All of it comes and goes softly.</summary>
public sealed partial class DialogPanel
{
    private const float FADE_TIME = 0.2f;

    /// <summary>For dialogs that ask for it.</summary>
    private const float BACKGROUND_FADE_TIME = 0.33f;

    /// <summary>Dims what lies behind all dialogs, in the top one's colour.</summary>
    public Image? backgroundImage;

    /// <summary>Lies between the top dialog and one that stays in view below it.</summary>
    public Image? coverImage;

    /// <summary>Shows the blurred board.</summary>
    public Image? backgroundBlur;

    private Tween? m_fadeBlur;

    /// <summary>Lets the blurred board come over the sharp one, or go. Without a dialog, the panel rests after that.</summary>
    public void ShowPictureBehind(RenderTexture? picture)
    {
        if (!backgroundBlur.Exists())
            return;
        if (picture != null)
            backgroundBlur.Texture = picture;
        var strength = backgroundBlur.Color.A;
        SetBlur(strength);
        m_fadeBlur?.Cancel();
        m_fadeBlur = Tween.Value(Object, strength, picture == null ? 0 : 1, FADE_TIME, SetBlur).InRealTime()
            .OnDone(() => Object.SetActive(!isEmpty));
    }

    private void SetBlur(float strength)
    {
        backgroundBlur!.Color = Color.White.WithAlpha(strength);
        ViewManager.instance.canvasPanel?.ShowBehindPicture(strength < 1);
    }

    /// <summary>Dims what lies behind the top dialog.</summary>
    private void SetBackground()
    {
        var dialog = activeDialog;
        if (dialog is not { coversAnother: true })
        {
            Fade(backgroundImage, dialog);
            Fade(coverImage, null);
            return;
        }
        Fade(coverImage, dialog);
        // Just below the dialog, wherever it was until now.
        coverImage?.Object.SiblingIndex = 0;
        coverImage?.Object.SiblingIndex = dialog.root.SiblingIndex - 1;
    }

    /// <summary>Gives a veil the colour of a dialog, or takes it away. Only a veil that is wanted takes taps.</summary>
    private static void Fade(Image? veil, BaseDialog? dialog)
    {
        if (!veil.Exists())
            return;
        veil.TakesPointers = dialog is { backgroundEnabled: true };
        Tween.CancelAll(veil.Object);
        Tween.Color(
            veil,
            veil.TakesPointers ? dialog!.backgroundColor : veil.Color.WithAlpha(0),
            dialog is { fadeInBackground: true } ? BACKGROUND_FADE_TIME : FADE_TIME).InRealTime();
    }
}
