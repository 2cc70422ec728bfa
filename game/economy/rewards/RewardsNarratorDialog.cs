using Moonforge.Tutorials;

namespace Moonforge.Economy;

/// <summary>A narrator announces what the player has received, above a list of it.</summary>
public class RewardsNarratorDialog : NarratorConfirmDialog
{
    public void Populate(Options options, List<IReward> rewards) => Populate(options);
}
