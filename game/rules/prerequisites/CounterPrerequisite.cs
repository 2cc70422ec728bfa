/*
 * Reads a counter in the configured game mode and compares it with value by comparisonType.
 * Developer tools can force the result: a number that passes or fails the same comparison is
 * worked out and written to that counter.
 */
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Compares a player's counter with a number.</summary>
public class CounterPrerequisite : BasePrerequisite, IValidatable
{
    public GameMode gameMode;

    public string? key;

    public int value = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(key, nameof(key)) && IsSet(value, nameof(value))
        && ComparisonUtil.Compare(UserManager.instance.GetCounter(key!, gameMode), value, comparisonType);

    /// <summary>
    /// Check is also false when a setting is missing, so SetCounter tests key and value again
    /// before it writes.
    /// </summary>
    public bool TryValidate() => !Check() && SetCounter(ValidatableUtil.GetValidValue(value, comparisonType));

    public bool TryInvalidate() => Check() && SetCounter(ValidatableUtil.GetInvalidValue(value, comparisonType));

    /// <summary>The counter in the mode that is played, where purchase limits count.</summary>
    public int GetCounter() => string.IsNullOrEmpty(key) ? 0 : UserManager.instance.GetCounter(key);

    /// <summary>
    /// Compares the settings that decide the result; a different localizationKey doesn't matter.
    /// </summary>
    public bool IsEquivalent(IPrerequisite? prereq) => prereq is CounterPrerequisite other
        && other.key == key && other.value == value && other.comparisonType == comparisonType && other.gameMode == gameMode;

    /// <summary>
    /// An undefined counter means that no fitting number was given, and nothing is written.
    /// </summary>
    private bool SetCounter(int counter) => !string.IsNullOrEmpty(key) && value != ValidatableUtil.UNDEFINED_INT
        && counter != ValidatableUtil.UNDEFINED_INT && UserManager.instance.SetCounter(key, counter, gameMode);
}
