using Moonforge.Economy;

namespace Moonforge.Workers;

/// <summary>Offers what workers are trained with.</summary>
public abstract class WorkerResourceRuleConfig : BaseRewardRuleConfig;
