using Moonforge.Economy;

namespace Moonforge.Views;

public sealed class RewardCellLayout : BaseCellLayout<RewardCell, IReward>;
