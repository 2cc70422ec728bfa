namespace Moonforge.Platform;

/// <summary>A record for a table of the analytics.</summary>
public class AnalyticsEvent(string tableName, Dictionary<string, object?>? data = null)
{
    public string tableName { get; } = tableName;

    /// <summary>What was added by hand.</summary>
    public Dictionary<string, object?>? data { get; private set; } = data;

    /// <summary>The fields with their values of this moment.</summary>
    public virtual Dictionary<string, object?> PackData() => data ??= [];

    public void AddData(string key, object? value)
    {
        if (!(data ??= []).TryAdd(key, value))
            Log.Warning($"Cannot add data; data already contains key \"{key}\".");
    }
}
