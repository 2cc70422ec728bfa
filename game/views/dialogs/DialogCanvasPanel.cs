namespace Moonforge.Views;

/// <summary>The canvas of the dialogs, with a camera of its own.</summary>
public sealed class DialogCanvasPanel : CanvasPanel
{
    public DialogPanel? dialogPanel;

    public void SetCamera(bool value)
    {
        if (canvasCamera.Exists())
            canvasCamera.Enabled = value;
    }

    protected override void OnCreated() => FindParts();

    /// <summary>Nothing is open yet, unless an alert came before the first frame.</summary>
    protected override void OnStart()
    {
        if (!dialogPanel.Exists() || dialogPanel.activeDialog != null)
            return;
        ViewManager.instance.HideDialogCanvas();
        dialogPanel.Object.SetActive(false);
    }
}
