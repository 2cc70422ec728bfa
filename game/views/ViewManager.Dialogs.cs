using Moonforge.Engine.Drawing;

namespace Moonforge.Views;

/// <summary>The dialogs lie above everything else, on the board's blurred picture.</summary>
public sealed partial class ViewManager
{
    /// <summary>A dialog was shown or closed.</summary>
    public static event VoidDelegate? onDialog;

    /// <summary>The board behind the next dialog stays sharp.</summary>
    public bool disableBlurOnce { get; private set; }

    public BaseDialog? activeDialog => dialogPanel?.activeDialog;

    /// <summary>Somebody who speaks, over the board or a dialog.</summary>
    public BaseDialog? speech => dialogPanel?.speech;

    private DialogPanel? dialogPanel =>
        dialogCanvasPanel.Exists() && dialogCanvasPanel.dialogPanel.Exists() ? dialogCanvasPanel.dialogPanel : null;

    /// <summary>Puts a new dialog on the stack, for the caller to fill; null when there is no place or template for it.</summary>
    public T? StackDialog<T>(bool hideCurrentDialog = true, bool disableBlur = false)
        where T : BaseDialog
    {
        if (dialogPanel is not { } panel)
            return null;
        var dialog = panel.StackDialog<T>(hideCurrentDialog);
        disableBlurOnce = disableBlur && dialog != null;
        if (disableBlurOnce)
            ShowDialogCanvas();
        return dialog;
    }

    /// <summary>Takes a dialog off the stack.</summary>
    public void CloseDialog(BaseDialog dialog)
    {
        dialogPanel?.CloseDialog(dialog);
        onDialog.RaiseEach(handler => handler());
    }

    /// <summary>Closes every dialog, also those that come up when another one closes.</summary>
    public void CloseAllDialogs() => dialogPanel?.CloseAllDialogs();

    /// <summary>Whether such a dialog is open, perhaps below others.</summary>
    public bool HasDialog<T>() => dialogPanel?.HasDialog<T>() == true;

    public bool IsActiveDialog(BaseDialog dialogInstance) => activeDialog is { } dialog && dialog == dialogInstance;

    public bool IsActiveDialog(string dialogName) => activeDialog?.GetType().Name == dialogName;

    /// <summary>Whether the top dialog is exactly of a class.</summary>
    public bool IsActiveDialog<T>() => activeDialog?.GetType() == typeof(T);

    /// <summary>Shows the dialogs over the blurred board, or over the sharp one when that was asked for.</summary>
    public void ShowDialogCanvas()
    {
        var isSharp = disableBlurOnce;
        disableBlurOnce = false;
        if (!isSharp)
            CreateBlurTexture();
        ShowDialogsOver(isSharp ? null : blurTexture);
        onDialog.RaiseEach(handler => handler());
    }

    public void HideDialogCanvas() => ShowDialogsOver(null);

    /// <summary>
    /// With a picture, the board is drawn into it and the dialogs have a camera of their own; without, one camera draws
    /// both.
    /// </summary>
    private void ShowDialogsOver(RenderTexture? picture)
    {
        canvasPanel?.SetBlurTarget(picture);
        if (dialogCanvasPanel?.canvasCamera is not { } camera)
            return;
        camera.Enabled = picture != null;
        camera.Object.LocalPosition = picture == null ? default : canvasPanel?.canvasCamera?.Object.LocalPosition ?? default;
        if (dialogCanvasPanel.canvas is { } canvas)
            canvas.Camera = picture == null ? canvasPanel?.canvasCamera : camera;
        dialogPanel?.ShowPictureBehind(picture);
    }
}
