using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Production;

namespace Moonforge.Rules;

/// <summary>All traits by name. Features read and change them here, and hear of every change.</summary>
public sealed class TraitManager : ResettableManager<TraitManager>
{
    public delegate void TraitNameDelegate(string traitName);

    public static event TraitNameDelegate? traitChangedEvent;

    public TraitsConfig? config { get; private set; }

    /// <summary>In the order in which they were added.</summary>
    public OrderedDictionary<string, Trait> traits { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetTraitsConfig(), config, this);
        if (IsConfigMissing(config, "traits"))
            yield break;
        yield return Wait.NextFrame;
    }

    public override IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        AddInvestmentTraits();
        AddResourceGeneratorTraits();
        initialized = true;
        yield return Wait.NextFrame;
    }

    protected override void OnReset() => RemoveAllTraits();

    public Trait? GetTrait(string? traitName) => string.IsNullOrEmpty(traitName) ? null : traits.GetValueOrDefault(traitName);

    public T? GetTrait<T>(string? traitName)
        where T : Trait =>
        GetTrait(traitName) as T;

    /// <summary>The value of a trait; 0 when there is none of that name.</summary>
    public double GetTraitValue(string? traitName) => GetTrait(traitName)?.traitValue ?? 0;

    public void ModifyTraitBase(string traitName, double delta) => Change(traitName, trait => trait.ModifyBase(delta));

    public void AddTraitMultiplier(string traitName, TraitModifier modifier) => Change(traitName, trait => trait.AddMultiplier(modifier));

    public void RemoveTraitMultiplier(string traitName, string id) => Change(traitName, trait => trait.RemoveMultiplier(id));

    public void AddTraitAdditive(string traitName, TraitModifier modifier) => Change(traitName, trait => trait.AddAdditive(modifier));

    public void RemoveTraitAdditive(string traitName, string id) => Change(traitName, trait => trait.RemoveAdditive(id));

    /// <summary>Adds a trait; the first of a name stays.</summary>
    internal void AddTrait(Trait? trait)
    {
        if (trait == null)
            return;
        if (traits.ContainsKey(trait.name))
        {
            Log.Warning($"Cannot add trait {trait.name}; there is one already.", this);
            return;
        }
        trait.Initialize();
        traits.Add(trait.name, trait);
        BroadcastTraitChange(trait.name);
    }

    internal void RemoveAllTraits()
    {
        foreach (var trait in traits.Values)
            trait.Uninitialize();
        traits.Clear();
    }

    /// <summary>They would go on listening.</summary>
    protected override void OnDestroyed() => RemoveAllTraits();

    protected override void OnUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        foreach (var trait in traits.Values)
            trait.Update();
    }

    protected override void OnLateUpdate()
    {
        if (!initialized || !GameManager.IsReady())
            return;
        foreach (var trait in traits.Values)
            trait.LateUpdate();
    }

    private void AddInvestmentTraits()
    {
        if (InvestmentManager.instance.enabledInvestmentConfigs is not { } investments)
        {
            Log.Warning("Investment configs not found.", this);
            return;
        }
        foreach (var investment in investments)
        {
            if (investment is not { name: { } name } || investment.type == InvestmentType.Decorative)
                continue;
            AddTrait(new InvestmentSpeedTrait(TraitUtil.GetInvestmentSpeedTraitName(name), investment));
            AddTrait(new InvestmentCapacityTrait(TraitUtil.GetInvestmentCapacityTraitName(name), investment));
            AddTrait(new InvestmentCostTrait(TraitUtil.GetInvestmentCostTraitName(name), investment));
            AddTrait(new InvestmentDroneCountTrait(TraitUtil.GetInvestmentDroneCountTraitName(name), investment));
            AddTrait(new InvestmentDroneMoveTimeTrait(TraitUtil.GetInvestmentDroneMoveTimeTraitName(name), investment));
        }
    }

    private void AddResourceGeneratorTraits()
    {
        foreach (var name in ResourceManager.instance.generatedResourceNames)
        {
            if (ResourceManager.instance.GetResourceConfig(name)?.generator is not { } generator)
                continue;
            AddTrait(new ResourceGeneratorBonusTrait(TraitUtil.GetResourceGeneratorBonusTraitName(name), generator.bonus, name));
            AddTrait(new ResourceGeneratorIntervalTrait(TraitUtil.GetResourceGeneratorIntervalTraitName(name), generator.interval, name));
        }
    }

    private void Change(string? traitName, Action<Trait> change)
    {
        if (GetTrait(traitName) is not { } trait)
            return;
        change(trait);
        BroadcastTraitChange(trait.name);
    }

    private static void BroadcastTraitChange(string traitName) => traitChangedEvent.RaiseEach(handler => handler(traitName));
}
