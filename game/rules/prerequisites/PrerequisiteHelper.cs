using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>Checks, searches and forces lists of conditions. Entries that are null are passed over.</summary>
public static class PrerequisiteHelper
{
    /// <summary>
    /// Whether all conditions are met; a missing list is. With <paramref name="optionalTypes"/> only conditions of
    /// exactly these classes are looked at.
    /// </summary>
    public static bool CheckPrerequisites(IReadOnlyList<IPrerequisite?>? prereqs, IReadOnlyCollection<Type>? optionalTypes = null)
    {
        // By index: conditions are checked all the time, and an enumerator of a list interface is garbage.
        for (var i = 0; i < prereqs?.Count; i++)
        {
            if (prereqs[i] is { } prereq && optionalTypes?.Contains(prereq.GetType()) != false && !prereq.Check())
                return false;
        }
        return true;
    }

    /// <summary>The conditions of a kind in list order; null when there is none.</summary>
    public static List<T>? GetPrerequisites<T>(IReadOnlyList<IPrerequisite?>? prereqs)
        where T : class =>
        RecordUtil.FindAll<T>(prereqs);

    public static T? GetPrerequisite<T>(IReadOnlyList<IPrerequisite?>? prereqs)
        where T : class =>
        RecordUtil.Find<T>(prereqs);

    /// <summary>The first condition of a kind that is met, or the first that isn't.</summary>
    public static T? GetFirstPrerequisite<T>(IReadOnlyList<IPrerequisite?>? prereqs, bool valid)
        where T : class, IPrerequisite =>
        GetPrerequisites<T>(prereqs)?.Find(prereq => prereq.Check() == valid);

    public static TimerPrerequisite? GetTimerPrerequisite(
        IReadOnlyList<IPrerequisite?>? prereqs, TimerEvaluationType evaluationType) =>
        GetPrerequisites<TimerPrerequisite>(prereqs)?.Find(prereq => prereq.evaluationType == evaluationType);

    public static bool HasAllPrerequisitesOfType<T>(IReadOnlyList<IPrerequisite?>? prereqs) =>
        prereqs is { Count: > 0 } && prereqs.All(prereq => prereq is T);

    public static bool HasValidatablePrerequisites(IReadOnlyList<IPrerequisite?>? prereqs) =>
        prereqs != null && prereqs.Any(prereq => prereq is IValidatable);

    public static bool TryValidateAllPrerequisites(IReadOnlyList<IPrerequisite?>? prereqs) => Force(prereqs, valid: true, all: true);

    public static bool TryInvalidateAllPrerequisites(IReadOnlyList<IPrerequisite?>? prereqs) => Force(prereqs, valid: false, all: true);

    public static bool TryValidateOnePrerequisite(IReadOnlyList<IPrerequisite?>? prereqs) => Force(prereqs, valid: true, all: false);

    public static bool TryInvalidateOnePrerequisite(IReadOnlyList<IPrerequisite?>? prereqs) => Force(prereqs, valid: false, all: false);

    /// <summary>Forces every condition that can be forced, or stops at the first that changed something.</summary>
    private static bool Force(IReadOnlyList<IPrerequisite?>? prereqs, bool valid, bool all)
    {
        var changed = false;
        foreach (var prereq in prereqs ?? [])
        {
            if (prereq == null)
                continue;
            if (prereq is not IValidatable validatable)
            {
                Log.Warning($"Cannot {(valid ? "validate" : "invalidate")} {prereq.GetType().Name}");
                continue;
            }
            if (!(valid ? validatable.TryValidate() : validatable.TryInvalidate()))
                continue;
            Log.Info($"{(valid ? "Validated" : "Invalidated")} {prereq.GetType().Name}");
            changed = true;
            if (!all)
                break;
        }
        return changed;
    }
}
