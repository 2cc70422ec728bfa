using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>
/// A configured change of the game's rules. It changes nothing by itself: it makes an applicator that does. All values
/// grow with the number of times that the effect is applied at once.
/// </summary>
[RecordFamily]
public interface IEffect : ICloneable
{
    IEffectApplicator? GetApplicator(string id, int applicationCount);

    /// <summary>A double, a float or nothing.</summary>
    object? GetValue(int applicationCount);

    string? GetFormattedValue(int applicationCount);

    string GetLocalizedDescription(int applicationCount);

    string GetLocalizationKey();

    Dictionary<string, string>? GetLocalizationReplacements(int applicationCount);
}
