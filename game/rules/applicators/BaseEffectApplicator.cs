namespace Moonforge.Rules;

/// <summary>Base of every applicator: makes its change once, and undoes it once.</summary>
public abstract class BaseEffectApplicator : IEffectApplicator
{
    public const string APPLY_FIELD_WARNING = "Cannot apply {0} ({1}); \"{2}\" field is invalid.";

    private string? m_localizedDescription;

    protected BaseEffectApplicator(IEffect? effect, string id, int applicationCount)
    {
        this.effect = effect;
        this.id = id;
        this.applicationCount = applicationCount;
        if (effect == null)
            WarnOfField(nameof(effect));
        if (string.IsNullOrEmpty(id))
            WarnOfField(nameof(id));
        if (applicationCount < 1)
            WarnOfField(nameof(applicationCount));
    }

    public bool applied { get; private set; }

    public IEffect? effect { get; }

    public string id { get; }

    public int applicationCount { get; }

    public void Apply()
    {
        if (applied)
            return;
        ApplyInternal();
        applied = true;
    }

    public void Remove()
    {
        if (!applied)
            return;
        RemoveInternal();
        applied = false;
    }

    public object? GetValue()
    {
        if (effect == null)
            Log.Warning($"Cannot get value of {GetType().Name}; effect is null.");
        return effect?.GetValue(applicationCount);
    }

    public T? GetValue<T>()
    {
        var value = GetValue();
        if (value is null or T)
            return (T?)value;
        Log.Warning($"Cannot get value of {GetType().Name}; value is of Type \"{value.GetType().Name}\" "
            + $"instead of requested Type \"{typeof(T).Name}\".");
        return default;
    }

    public string? GetFormattedValue()
    {
        if (effect == null)
            Log.Warning($"Cannot get formatted value of {GetType().Name}; effect is null.");
        return effect?.GetFormattedValue(applicationCount);
    }

    /// <summary>The description in the language of the moment when it was first asked for.</summary>
    public string GetLocalizedDescription()
    {
        if (m_localizedDescription == null && effect == null)
            Log.Warning($"Cannot get localized description of {GetType().Name}; effect is null.");
        return m_localizedDescription ??= effect?.GetLocalizedDescription(applicationCount) ?? "";
    }

    public virtual bool IsAppliedToInvestment(string investmentName) => false;

    protected abstract void ApplyInternal();

    protected abstract void RemoveInternal();

    protected void WarnOfField(string field) => Log.Warning(string.Format(APPLY_FIELD_WARNING, GetType().Name, id, field));

    /// <summary>Calls for each trait name; says which of them are missing.</summary>
    protected void ForEachTrait(List<string>? traitNames, Action<string> call)
    {
        if (traitNames == null)
        {
            WarnOfField(nameof(traitNames));
            return;
        }
        foreach (var traitName in traitNames)
        {
            if (string.IsNullOrEmpty(traitName))
                WarnOfField(nameof(traitName));
            else
                call(traitName);
        }
    }
}
