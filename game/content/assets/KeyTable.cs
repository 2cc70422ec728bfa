using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Content;

/// <summary>
/// A table of keys and asset names. A key may have a variant for a user event, which goes before the plain one while
/// the event is asked for.
/// </summary>
internal sealed class KeyTable(string kind, string file, string row)
{
    private readonly Dictionary<string, string> m_namesByKey = [];

    /// <summary>Replaces the table by a file's records. A file that doesn't begin with a key and a name is ignored.</summary>
    public void Load(TextAsset asset)
    {
        var reader = new TextTableReader(asset.bytes);
        var record = reader.ReadRecord();
        if (record is not { Count: 2 })
            return;
        m_namesByKey.Clear();
        for (; record != null; record = reader.ReadRecord())
        {
            if (record.Count != 2)
                Log.Warning($"reading {row} config, incorrect row size: {record.Count}");
            else if (!m_namesByKey.TryAdd(record[0], record[1]))
                Log.Warning($"Duplicate key in {file} file: {record[0]} - ignoring");
        }
    }

    /// <summary>The name of a key; null, with a warning, when the table lacks it.</summary>
    public string? GetName(string key, bool suppressDebugLog, GameMode gameMode)
    {
        string? name = null;
        if (gameMode == GameMode.UserEvent)
            name = m_namesByKey.GetValueOrDefault(UserEventManager.instance.TryAppendEligibleEventTemplateName(key));
        name ??= m_namesByKey.GetValueOrDefault(key);
        if (string.IsNullOrEmpty(name) && !suppressDebugLog)
            Log.Warning(name == null ? $"{kind} key not found {key}" : $"{kind} value is empty for {key}");
        return name;
    }
}
