namespace Moonforge.Platform;

/// <summary>One resource in a record of several.</summary>
public sealed class ResourceAnalyticsEntry
{
    public string? type;
    public string? subtype;
    public object? quantity;
    public object? balance;

    public Dictionary<string, object?> ToDictionary() => new()
    {
        ["resource_type"] = type,
        ["resource_subtype"] = subtype,
        ["resource_quantity"] = quantity,
        ["resource_balance"] = balance,
    };
}
