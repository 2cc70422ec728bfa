using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Workers;

namespace Moonforge.Production;

/// <summary>A number of one building: what its template says, times what its level, workers and crafted upgrades make of it.</summary>
public abstract class BaseInvestmentTrait : Trait
{
    private TraitModifier? rankMultiplier;
    private TraitModifier? rankAdditive;
    private TraitModifier? craftingMultiplier;

    protected BaseInvestmentTrait(string name, InvestmentConfig investmentConfig)
        : base(name, 0)
    {
        this.investmentConfig = investmentConfig;
        UpdateBaseValue();
        UpdateRankMultiplier();
        UpdateRankAdditive();
        UpdateWorkerMultipliers();
        UpdateCraftMultipliers();
    }

    public InvestmentConfig investmentConfig { get; }

    /// <summary>What the present rank brings; none below the first.</summary>
    protected InvestmentRankConfig? CurrentRank => investmentConfig.GetRankConfig(investmentConfig.GetRankForLevel(CurrentLevel));

    protected int CurrentLevel => InvestmentManager.instance.GetInvestmentLevel(investmentConfig.name);

    public override void Initialize()
    {
        InvestmentManager.investmentPurchasedEvent += OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent += OnInvestmentAutomationUnlocked;
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
    }

    public override void Uninitialize()
    {
        InvestmentManager.investmentPurchasedEvent -= OnInvestmentPurchased;
        InvestmentManager.investmentAutomationUnlockedEvent -= OnInvestmentAutomationUnlocked;
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
    }

    /// <summary>A crafted upgrade has come.</summary>
    public virtual void OnRecipeCrart(string investmentName)
    {
        if (investmentName == investmentConfig.name)
            UpdateCraftMultipliers();
    }

    protected virtual void UpdateBaseValue() { }

    protected virtual void UpdateRankMultiplier() { }

    protected virtual void UpdateRankAdditive() { }

    protected virtual void UpdateWorkerMultipliers() { }

    protected virtual void UpdateCraftMultipliers()
    {
        var multiplier = TraitUtil.GetCraftingMultiplier(name);
        if (multiplier > 0 || craftingMultiplier == null)
            SetMultiplier(ref craftingMultiplier, "Crafting_" + investmentConfig.name, Math.Max(multiplier, 1));
    }

    protected virtual void OnInvestmentPurchased(string investmentName, List<IReward>? rewards, bool rankedUp, bool unlocked)
    {
        if (investmentName != investmentConfig.name)
            return;
        UpdateBaseValue();
        UpdateRankMultiplier();
        UpdateRankAdditive();
    }

    protected virtual void OnWorkerLevelUp(string workerName, int level)
    {
        if (investmentConfig.workers?.Contains(workerName) == true)
            UpdateWorkerMultipliers();
    }

    protected virtual void OnInvestmentAutomationUnlocked(string investmentName)
    {
        if (investmentName == investmentConfig.name)
            UpdateWorkerMultipliers();
    }

    protected void SetRankMultiplier(double value) => SetMultiplier(ref rankMultiplier, "Investment_Rank", value);

    protected void SetRankAdditive(double value)
    {
        if (rankAdditive == null)
            AddAdditive(rankAdditive = new TraitModifier("Investment_Rank_Additive", value));
        rankAdditive.modValue = value;
    }

    protected void SetMultiplier(ref TraitModifier? multiplier, string id, double value)
    {
        if (multiplier == null)
            AddMultiplier(multiplier = new TraitModifier(id, value));
        multiplier.modValue = value;
    }
}
