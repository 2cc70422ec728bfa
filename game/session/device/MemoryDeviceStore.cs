namespace Moonforge.Session;

/// <summary>A device store that forgets everything with the program; for tests and pictures.</summary>
public sealed class MemoryDeviceStore : IDeviceStore
{
    private readonly Dictionary<string, object> m_values = [];

    public object? Get(string key) => m_values.GetValueOrDefault(key);

    public void Set(string key, object value) => m_values[key] = value;

    public void Delete(string key) => m_values.Remove(key);

    public void DeleteAll() => m_values.Clear();

    public void Save() { }
}
