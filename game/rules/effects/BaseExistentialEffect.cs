/*
 * Hands out an applicator but no value, raw or formatted, so the effect's meaning lies wholly in
 * its applicator being in force.
 */
namespace Moonforge.Rules;

/// <summary>An effect that only matters by being applied.</summary>
public class BaseExistentialEffect : BaseEffect
{
    public override IEffectApplicator GetApplicator(string id, int applicationCount) =>
        new ExistentialEffectApplicator(this, id, applicationCount);

    public override object? GetValue(int applicationCount) => null;

    public override string? GetFormattedValue(int applicationCount) => null;
}
