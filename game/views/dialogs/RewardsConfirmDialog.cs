using Moonforge.Economy;

namespace Moonforge.Views;

/// <summary>The common dialog with a list of rewards.</summary>
public class RewardsConfirmDialog : ConfirmDialog
{
    public new class Options : ConfirmDialog.Options
    {
        public List<IReward>? rewards;
    }
}
