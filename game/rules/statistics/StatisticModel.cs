using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>A running total over several periods at once, with named sub-totals that count from when they were added.</summary>
public class StatisticModel : BaseModel
{
    public double prestige;

    public double ascend;

    /// <summary>The best single prestige run of the ascension.</summary>
    public double ascendMax;

    public double career;

    public double careerMax;

    public double day;

    public Dictionary<string, double>? contexts;

    public void ModifyValue(double delta)
    {
        prestige += delta;
        ascend += delta;
        ascendMax = Math.Max(ascendMax, prestige);
        career += delta;
        careerMax = Math.Max(careerMax, prestige);
        day += delta;
        if (contexts == null)
            return;
        foreach (var context in contexts.Keys)
            contexts[context] += delta;
    }

    public double GetValueForContext(string? context) =>
        string.IsNullOrEmpty(context) ? 0 : contexts?.GetValueOrDefault(context) ?? 0;

    public void SetValueForContext(string? context, double value)
    {
        if (!string.IsNullOrEmpty(context))
            (contexts ??= [])[context] = value;
    }

    public void AddContext(string? context)
    {
        if (!string.IsNullOrEmpty(context))
            (contexts ??= []).TryAdd(context, 0);
    }

    public void RemoveContext(string? context)
    {
        if (!string.IsNullOrEmpty(context))
            contexts?.Remove(context);
    }

    public void ResetContext(string? context)
    {
        if (!string.IsNullOrEmpty(context) && contexts?.ContainsKey(context) == true)
            contexts[context] = 0;
    }

    public void RenameContext(string? context, string? newContext)
    {
        if (string.IsNullOrEmpty(context) || string.IsNullOrEmpty(newContext))
            return;
        var value = GetValueForContext(context);
        RemoveContext(context);
        SetValueForContext(newContext, value);
    }

    public void ResetAllContexts() => contexts?.Clear();

    public void RemoveAllContexts() => contexts?.Clear();

    public void ResetDay() => day = 0;

    public void ResetPrestige() => prestige = 0;

    public void ResetAscend() => ascend = ascendMax = 0;

    public void ResetCareer() => career = careerMax = 0;

    public void ResetAll() => prestige = ascend = ascendMax = career = careerMax = day = 0;
}
