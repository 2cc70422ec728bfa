namespace Moonforge.Views;

/// <summary>Shows that the game is busy.</summary>
public sealed class LoadingDialog : BaseDialog
{
    public void Populate() => SetSpinnerActive(true);
}
