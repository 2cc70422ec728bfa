using System.Security.Cryptography;
using System.Text;
using Microsoft.Data.Sqlite;
using Moonforge.Engine.Logging;

namespace Moonforge.Services;

/// <summary>
/// A database file that survives a sudden end of the program, and of the machine. A damaged one is put aside under another
/// name. Its last copy takes its place, or an empty one if there is no copy.
/// </summary>
internal sealed class Database : IDisposable
{
    private const int Corrupt = 11;
    private const int NotADatabase = 26;
    private const int PageSize = 4096;

    private readonly string _path;
    private readonly string? _texts;
    private readonly SqliteConnection _connection;

    /// <param name="path">The file.</param>
    /// <param name="schema">Makes the tables that aren't there.</param>
    /// <param name="texts">
    /// A table whose last column is <c>checksum(key, value)</c>. Whoever changes a text by hand sets that to NULL.
    /// </param>
    public Database(string path, string schema, string? texts = null)
    {
        _path = path;
        _texts = texts;
        var connection = TryOpen(path, schema);
        if (connection == null && LengthOf(CopyOf(path)) > 0)
        {
            File.Move(CopyOf(path), path);
            connection = TryOpen(path, schema);
            IsOlder = connection != null;
        }
        _connection = connection ?? Open(path, schema);
    }

    /// <summary>Whether this is the copy of a file that was lost or damaged.</summary>
    public bool IsOlder { get; }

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

    /// <summary>Keeps a copy of what is in the file now. The one before stays until the new one is whole.</summary>
    /// <param name="keepsOlder">The one before stays for good, under another name.</param>
    public void KeepCopy(bool keepsOlder = false)
    {
        var draft = _path + ".draft";
        try
        {
            File.Delete(draft);
            Execute("VACUUM INTO @0", draft);
            using (var file = File.OpenWrite(draft))
                file.Flush(flushToDisk: true);
            if (keepsOlder && File.Exists(CopyOf(_path)))
                File.Move(CopyOf(_path), $"{CopyOf(_path)}_{DateTime.UtcNow:yyyyMMddHHmmssfffffff}");
            File.Move(draft, CopyOf(_path), overwrite: true);
        }
        catch (Exception failure) when (failure is SqliteException or IOException or UnauthorizedAccessException)
        {
            Log.Warning($"There is no new copy of {_path}: {failure.Message}");
        }
    }

    public void Dispose() => _connection.Dispose();

    private static string CopyOf(string path) => path + ".copy";

    /// <summary>Gives null for a damaged file, once it is out of the way.</summary>
    private SqliteConnection? TryOpen(string path, string schema)
    {
        try
        {
            CheckFile(path);
            return Open(path, schema);
        }
        catch (Exception failure) when (failure is InvalidDataException or SqliteException { SqliteErrorCode: Corrupt or NotADatabase })
        {
            PutAside(path, failure.Message);
            return null;
        }
        catch (SqliteException failure)
        {
            throw new IOException($"{path} can't be opened.\n{failure.Message}", failure);
        }
    }

    /// <summary>
    /// SQLite itself takes a file without content for a new one, doesn't miss a part of the last page, and opens what can't be
    /// written.
    /// </summary>
    private static void CheckFile(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using var file = File.Open(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        if (file.Length == 0 && LengthOf(CopyOf(path)) > 0)
            throw new InvalidDataException("the file is missing or empty");
        // After a sudden end the journal has the rest.
        if (file.Length % PageSize != 0 && !File.Exists(path + "-wal"))
            throw new InvalidDataException("the end of the file is missing");
    }

    private static long LengthOf(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    private SqliteConnection Open(string path, string schema)
    {
        var connection = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = path, Pooling = false }.ToString());
        try
        {
            connection.Open();
            using var command = connection.CreateCommand();
            command.CommandText = "PRAGMA integrity_check(1)";
            if (command.ExecuteScalar() is not "ok")
                throw new InvalidDataException("the file is damaged");
            command.CommandText = $"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; {schema}";
            command.ExecuteNonQuery();
            if (_texts != null)
                CheckTexts(connection, _texts, LengthOf(CopyOf(path)) > 0);
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    /// <summary>
    /// SQLite itself doesn't notice when letters change inside a text. That counts as damage if there is a copy; without one,
    /// the text is taken as it is.
    /// </summary>
    private static void CheckTexts(SqliteConnection connection, string table, bool hasCopy)
    {
        connection.CreateFunction("checksum", (string key, string value) =>
            Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes($"{key}={value}"))));
        using var command = connection.CreateCommand();
        command.CommandText = $"SELECT 1 FROM pragma_table_info('{table}') WHERE name = 'checksum'";
        if (command.ExecuteScalar() == null)
        {
            command.CommandText = $"ALTER TABLE {table} ADD COLUMN checksum TEXT";
            command.ExecuteNonQuery();
        }
        command.CommandText = $"SELECT 1 FROM {table} WHERE checksum <> checksum(key, value)";
        if (hasCopy && command.ExecuteScalar() != null)
            throw new InvalidDataException("a text has changed");
        command.CommandText = $"UPDATE {table} SET checksum = checksum(key, value) WHERE checksum IS NOT checksum(key, value)";
        command.ExecuteNonQuery();
    }

    /// <summary>The file goes with its journal, which must not be taken for that of the new one.</summary>
    private static void PutAside(string path, string reason)
    {
        var place = $"{path}.unreadable_{DateTime.UtcNow:yyyyMMddHHmmssfffffff}";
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
