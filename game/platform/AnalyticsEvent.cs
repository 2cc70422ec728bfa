namespace Moonforge.Platform;

/// <summary>A record for a table of the analytics.</summary>
public abstract class AnalyticsEvent(string tableName)
{
    public string tableName { get; } = tableName;

    /// <summary>The fields with their values of this moment.</summary>
    public abstract Dictionary<string, object?> PackData();
}
