namespace Moonforge.Rules;

/// <summary>One application of an effect.</summary>
public interface IEffectApplicator : IApplicator
{
    IEffect? effect { get; }

    string id { get; }

    int applicationCount { get; }

    object? GetValue();

    T? GetValue<T>();

    string? GetFormattedValue();

    string GetLocalizedDescription();

    bool IsAppliedToInvestment(string investmentName);
}
