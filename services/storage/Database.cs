using Microsoft.Data.Sqlite;
using Moonforge.Engine.Logging;

namespace Moonforge.Services;

/// <summary>A database file that survives a sudden end of the program, and of the machine, and comes back after damage.</summary>
internal sealed partial class Database : IDisposable
{
    private readonly string _path;
    private readonly string _schema;
    private readonly string[] _guarded;
    private readonly SqliteConnection _connection;
    private bool _isTogether;

    /// <param name="path">The file.</param>
    /// <param name="schema">Makes the tables that aren't there.</param>
    /// <param name="guarded">
    /// Tables in which nothing changes unnoticed: the file's user version is their checksum. Whoever changes them by hand sets it
    /// to 0.
    /// </param>
    public Database(string path, string schema, params string[] guarded)
    {
        (_path, _schema, _guarded) = (path, schema, guarded);
        _tables = ReadTables(schema);
        var connection = TryOpen();
        IsSound = connection != null && Ask(connection, "PRAGMA user_version") is not 0L;
        IsOlder = connection == null;
        _connection = connection ?? TryOpenCopy() ?? OpenRemains();
    }

    /// <summary>Whether the file was there, and its checksum tells that nothing in it has changed.</summary>
    public bool IsSound { get; }

    /// <summary>Whether something was lost or damaged, and older things took its place.</summary>
    public bool IsOlder { get; }

    private string Copy => _path + ".copy";

    /// <summary>Runs a statement. Values take the places of @0, @1 and so on.</summary>
    public void Execute(string statement, params ReadOnlySpan<object?> values)
    {
        using var transaction = _isTogether ? null : _connection.BeginTransaction();
        Run(_connection, statement, values);
        Commit(transaction);
    }

    /// <summary>The first value of the first row; none when there is no row.</summary>
    public object? Ask(string query, params ReadOnlySpan<object?> values) => Ask(_connection, query, values);

    /// <summary>The same of the last copy.</summary>
    public object? AskCopy(string query, params ReadOnlySpan<object?> values)
    {
        if (LengthOf(Copy) == 0)
            return null;
        try
        {
            using var copy = Connect(Copy);
            return Ask(copy, query, values);
        }
        catch (SqliteException failure)
        {
            Log.Warning($"{Copy} can't be read: {failure.Message}");
            return null;
        }
    }

    public List<T> Read<T>(string query, Func<SqliteDataReader, T> readRow, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(_connection, query, values);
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
        _isTogether = true;
        try
        {
            work();
        }
        finally
        {
            _isTogether = false;
        }
        Commit(transaction);
    }

    /// <summary>Keeps a copy of what is in the file now. The one before stays until the new one is whole.</summary>
    public void KeepCopy()
    {
        var draft = _path + ".draft";
        try
        {
            File.Delete(draft);
            Run(_connection, "VACUUM INTO @0", draft);
            using (var file = File.OpenWrite(draft))
                file.Flush(flushToDisk: true);
            File.Move(draft, Copy, overwrite: true);
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no new copy of {_path}: {failure.Message}");
        }
    }

    public void Dispose() => _connection.Dispose();

    private static SqliteConnection Connect(string path)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        connection.Open();
        return connection;
    }

    private static void Run(SqliteConnection connection, string statement, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(connection, statement, values);
        command.ExecuteNonQuery();
    }

    private static object? Ask(SqliteConnection connection, string query, params ReadOnlySpan<object?> values)
    {
        using var command = Prepare(connection, query, values);
        return command.ExecuteScalar() is { } value and not DBNull ? value : null;
    }

    private static SqliteCommand Prepare(SqliteConnection connection, string statement, ReadOnlySpan<object?> values)
    {
        var command = connection.CreateCommand();
        command.CommandText = statement;
        for (var i = 0; i < values.Length; i++)
            command.Parameters.AddWithValue("@" + i, values[i] ?? DBNull.Value);
        return command;
    }

    /// <summary>The checksum lasts together with what it belongs to.</summary>
    private void Commit(SqliteTransaction? transaction)
    {
        if (transaction == null)
            return;
        if (_guarded.Length > 0)
            Run(_connection, $"PRAGMA user_version = {ComputeChecksum(_connection)}");
        transaction.Commit();
    }
}
