namespace Moonforge.Session;

/// <summary>The device's own map of keys to whole numbers, fractions and texts.</summary>
public interface IDeviceStore
{
    /// <summary>An int, a float or a string; null for a missing key.</summary>
    object? Get(string key);

    void Set(string key, object value);

    void Delete(string key);

    void DeleteAll();

    /// <summary>Makes what was written so far durable.</summary>
    void Save();
}
