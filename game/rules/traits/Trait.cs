namespace Moonforge.Rules;

/// <summary>
/// A named number of the game's rules: its base times all multipliers, plus all additives. It is worked out at most
/// once a frame.
/// </summary>
public class Trait(string name, double baseValue)
{
    protected double m_traitValue;

    private readonly List<TraitModifier> m_multipliers = [];
    private readonly List<TraitModifier> m_additives = [];
    private int m_lastFrameUpdate = -1;
    private int m_lastFrameLateUpdate = -1;
    private int m_lastFrameCalculation = -1;

    public string name { get; } = name;

    public double baseValue { get; protected set; } = baseValue;

    public IReadOnlyList<TraitModifier> multipliers => m_multipliers;

    public IReadOnlyList<TraitModifier> additives => m_additives;

    public double traitValue
    {
        get
        {
            if (m_lastFrameCalculation != Clock.FrameCount)
            {
                CalculateTraitValue();
                m_lastFrameCalculation = Clock.FrameCount;
            }
            return m_traitValue;
        }
    }

    /// <summary>Called once before the trait can be found; join game events here.</summary>
    public virtual void Initialize() { }

    /// <summary>Called once when the trait is dropped.</summary>
    public virtual void Uninitialize() { }

    public void Update()
    {
        if (m_lastFrameUpdate == Clock.FrameCount)
            return;
        DoUpdate();
        m_lastFrameUpdate = Clock.FrameCount;
    }

    public void LateUpdate()
    {
        if (m_lastFrameLateUpdate == Clock.FrameCount)
            return;
        DoLateUpdate();
        m_lastFrameLateUpdate = Clock.FrameCount;
    }

    public virtual void ModifyBase(double delta)
    {
        baseValue += delta;
        DropValue();
    }

    public void ResetBase()
    {
        baseValue = 0;
        DropValue();
    }

    public virtual void AddMultiplier(TraitModifier multiplier) => Add(m_multipliers, multiplier);

    public virtual void RemoveMultiplier(string id) => Remove(m_multipliers, id);

    public virtual void AddAdditive(TraitModifier additive) => Add(m_additives, additive);

    public virtual void RemoveAdditive(string id) => Remove(m_additives, id);

    public double GetTotalMultiplierValue() => m_multipliers.Aggregate(1.0, (total, multiplier) => total * multiplier.modValue);

    public double GetTotalAdditiveValue() => m_additives.Sum(additive => additive.modValue);

    protected virtual void DoUpdate()
    {
        foreach (var multiplier in m_multipliers)
            multiplier.Update();
        foreach (var additive in m_additives)
            additive.Update();
    }

    protected virtual void DoLateUpdate()
    {
        foreach (var multiplier in m_multipliers)
            multiplier.LateUpdate();
        foreach (var additive in m_additives)
            additive.LateUpdate();
    }

    protected virtual void CalculateTraitValue()
    {
        ApplyBase();
        ApplyMultipliers();
        ApplyAdditives();
    }

    protected virtual void ApplyBase() => m_traitValue = baseValue;

    protected void ApplyMultipliers()
    {
        foreach (var multiplier in m_multipliers)
            m_traitValue *= multiplier.modValue;
    }

    protected void ApplyAdditives()
    {
        foreach (var additive in m_additives)
            m_traitValue += additive.modValue;
    }

    private void Add(List<TraitModifier> modifiers, TraitModifier modifier)
    {
        modifiers.Add(modifier);
        DropValue();
    }

    private void Remove(List<TraitModifier> modifiers, string id)
    {
        modifiers.RemoveAll(modifier => modifier.id == id);
        DropValue();
    }

    /// <summary>Lets the next read work the value out again, also within this frame.</summary>
    private void DropValue() => m_lastFrameCalculation = -1;
}
