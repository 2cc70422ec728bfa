namespace Moonforge.Views;

/// <summary>Base of everything on the dialog stack.</summary>
public abstract class BaseDialog : BaseViewBehaviour
{
    /// <summary>A tap beside the dialog doesn't close it.</summary>
    public bool forceClose;
}
