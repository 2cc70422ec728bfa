using System.Globalization;
using Microsoft.Data.Sqlite;
using Moonforge.Engine.Logging;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>The device's settings in a file. All of them are at hand in memory; a save writes what has changed.</summary>
public sealed class DeviceStore : IDeviceStore, IDisposable
{
    private readonly Database _database;
    private readonly Dictionary<string, object> _values;
    private readonly HashSet<string> _changed = [];

    public DeviceStore(string path)
    {
        _database = new Database(path, "CREATE TABLE IF NOT EXISTS settings (key TEXT PRIMARY KEY, kind TEXT NOT NULL, value TEXT NOT NULL) WITHOUT ROWID", "settings");
        _values = _database.Read("SELECT key, kind, value FROM settings", row => (Key: row.GetString(0), Value: Parse(row.GetString(1), row.GetString(2))))
            .ToDictionary(entry => entry.Key, entry => entry.Value);
    }

    /// <inheritdoc cref="Database.IsSound"/>
    public bool IsSound => _database.IsSound;

    /// <inheritdoc cref="Database.IsOlder"/>
    public bool IsOlder => _database.IsOlder;

    public object? Get(string key) => _values.GetValueOrDefault(key);

    public void Set(string key, object value)
    {
        // Much is said again at each start.
        if (value.Equals(Get(key)))
            return;
        _values[key] = value;
        _changed.Add(key);
    }

    public void Delete(string key)
    {
        if (_values.Remove(key))
            _changed.Add(key);
    }

    public void DeleteAll()
    {
        _changed.UnionWith(_values.Keys);
        _values.Clear();
    }

    /// <summary>What a full disk refuses goes along with the next save.</summary>
    public void Save()
    {
        if (_changed.Count == 0)
            return;
        try
        {
            _database.Together(() =>
            {
                foreach (var key in _changed)
                    Write(key);
            });
            _changed.Clear();
        }
        catch (SqliteException failure)
        {
            Log.Exception(failure);
        }
    }

    public void KeepCopy() => _database.KeepCopy();

    public void Dispose()
    {
        Save();
        _database.Dispose();
    }

    private void Write(string key)
    {
        if (_values.TryGetValue(key, out var value))
        {
            _database.Execute(
                "INSERT OR REPLACE INTO settings (key, kind, value) VALUES (@0, @1, @2)",
                key, value.GetType().Name, Convert.ToString(value, CultureInfo.InvariantCulture));
        }
        else
        {
            _database.Execute("DELETE FROM settings WHERE key = @0", key);
        }
    }

    private static object Parse(string kind, string value) => kind switch
    {
        nameof(Int32) when int.TryParse(value, CultureInfo.InvariantCulture, out var whole) => whole,
        nameof(Single) when float.TryParse(value, CultureInfo.InvariantCulture, out var part) => part,
        _ => value,
    };
}
