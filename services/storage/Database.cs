using Microsoft.Data.Sqlite;
using Moonforge.Engine.Logging;

namespace Moonforge.Services;

/// <summary>
/// A database file that survives a sudden end of the program, and of the machine. A damaged one is put aside under another
/// name, and an empty one takes its place.
/// </summary>
internal sealed class Database : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;

    private readonly SqliteConnection _connection;

    public Database(string path, string schema)
    {
        try
        {
            _connection = Open(path, schema);
        }
        catch (Exception failure) when (failure is InvalidDataException or SqliteException { SqliteErrorCode: Corrupt or NotADatabase })
        {
            PutAside(path, failure.Message);
            _connection = Open(path, schema);
        }
    }

    /// <summary>Runs a statement. Values take the places of @0, @1 and so on.</summary>
    public void Execute(string statement, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(statement, values);
        command.ExecuteNonQuery();
    }

    /// <summary>The first value of the first row; none when there is no row.</summary>
    public object? Ask(string query, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(query, values);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(query, values);
        using var reader = command.ExecuteReader();
        var rows = new List<T>();
        while (reader.Read())
            rows.Add(readRow(reader));
        return rows;
    }

    /// <summary>Makes several statements one: all of them last, or none.</summary>
    public void Together(Action work)
    {
        using var transaction = _connection.BeginTransaction();
        work();
        transaction.Commit();
    }

    public void Dispose() => _connection.Dispose();

    private static SqliteConnection Open(string path, string schema)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var connection = new SqliteConnection($"Data Source={path};Pooling=False");
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA quick_check(1)";
            if (command.ExecuteScalar() is not "ok")
                throw new InvalidDataException("the file is damaged");
            command.CommandText = $"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; {schema}";
            command.ExecuteNonQuery();
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>The file goes with its journal, which must not be taken for that of the new one.</summary>
    private static void PutAside(string path, string reason)
    {
        var place = $"{path}.unreadable_{DateTime.UtcNow:yyyyMMddHHmmssfff}";
        foreach (var part in new[] { "", "-wal", "-shm" })
        {
            if (File.Exists(path + part))
                File.Move(path + part, place + part);
        }
        Log.Error($"{path} could not be read: {reason}. It is kept as {place}.");
    }

    private SqliteCommand Prepare(string statement, ReadOnlySpan<object?> values)
    {
        var command = _connection.CreateCommand();
        command.CommandText = statement;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("@" + i, values[i] ?? DBNull.Value);
        return command;
    }
}
