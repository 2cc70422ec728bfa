using Moonforge.Content;

namespace Moonforge.Rules;

/// <summary>Adds seconds to a trait.</summary>
public class AdditiveTimeTraitEffect : AdditiveTraitEffect
{
    protected override string FormatValue(object? value) =>
        base.FormatValue(value) + LocalizationManager.instance.GetText("FormatTimeRemaining_S");
}
