using System.Security.Cryptography;
using Microsoft.Data.Sqlite;
using Moonforge.Core;
using Moonforge.Engine.Logging;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>
/// A damaged file is put aside under another name, and its last copy takes its place. If that is damaged too, a new file gets
/// whatever can still be read in both.
/// </summary>
internal sealed partial class Database
{
    private const int PageSize = 4096;

    /// <summary>What SQLite says of files that aren't as it left them: an error, read-only, corrupt, no database.</summary>
    private static readonly int[] s_damages = [1, 8, 11, 26];

    /// <summary>What it says when there is no room: for the file, and for what it needs beside the file.</summary>
    private static readonly int[] s_fullDisks = [13, 4874];

    private readonly List<(string Name, string Columns)> _tables;
    private readonly List<string> _remains = [];

    private static long LengthOf(string path) => File.Exists(path) ? new FileInfo(path).Length : 0;

    /// <summary>The tables that a schema makes.</summary>
    private static List<(string Name, string Columns)> ReadTables(string schema)
    {
        using var model = Connect(":memory:");
        Run(model, schema);
        using var command = Prepare(model, """
            SELECT made.name, group_concat(part.name ORDER BY part.cid)
            FROM sqlite_master made, pragma_table_info(made.name) part WHERE made.type = 'table' GROUP BY made.name
            """, []);
        using var reader = command.ExecuteReader();
        var tables = new List<(string, string)>();
        while (reader.Read())
            tables.Add((reader.GetString(0), reader.GetString(1)));
        return tables;
    }

    private SqliteConnection? TryOpenCopy()
    {
        if (LengthOf(Copy) == 0)
            return null;
        File.Copy(Copy, _path);
        return TryOpen();
    }

    /// <summary>The newer file comes first; what it has lost is taken from the older one.</summary>
    private SqliteConnection OpenRemains()
    {
        var connection = Open();
        using var transaction = connection.BeginTransaction();
        foreach (var remains in _remains)
            _tables.ForEach(table => TakeRows(remains, table, connection));
        transaction.Commit();
        return connection;
    }

    /// <summary>Gives null for a damaged file, once it is out of the way.</summary>
    private SqliteConnection? TryOpen()
    {
        try
        {
            CheckFile();
            return CheckJournal(Open());
        }
        catch (Exception failure) when (failure is InvalidDataException || (failure is SqliteException { SqliteErrorCode: var code } && s_damages.Contains(code)))
        {
            PutAside(failure.Message);
            return null;
        }
        catch (SqliteException failure)
        {
            throw new IOException(
                s_fullDisks.Contains(failure.SqliteExtendedErrorCode)
                    ? "The disk is full. Make some room and try again."
                    : $"{_path} can't be opened.\n{failure.Message}",
                failure);
        }
    }

    /// <summary>
    /// SQLite itself takes a file without content for a new one, doesn't miss a part of the last page, and opens what can't be
    /// written.
    /// </summary>
    private void CheckFile()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(_path)!);
        using var file = File.Open(_path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.ReadWrite);
        if (file.Length == 0 && LengthOf(Copy) > 0)
            throw new InvalidDataException("the file is missing or empty");
        // After a sudden end the journal has the rest.
        if (file.Length % PageSize != 0 && !File.Exists(_path + "-wal"))
            throw new InvalidDataException("the end of the file is missing");
    }

    /// <summary>Until the first good end of the program all rows are in the journal, and without it the file is like new.</summary>
    private SqliteConnection CheckJournal(SqliteConnection connection)
    {
        if (LengthOf(Copy) == 0 || Ask(connection, "PRAGMA user_version") is not 0L || _guarded.Any(HasRows))
            return connection;
        connection.Dispose();
        throw new InvalidDataException("its journal is missing");

        bool HasRows(string table) => Ask(connection, $"SELECT 1 FROM {table} LIMIT 1") != null;
    }

    private SqliteConnection Open()
    {
        var connection = Connect(_path);
        try
        {
            if (Ask(connection, "PRAGMA integrity_check(1)") is not "ok")
                throw new InvalidDataException("the file is damaged");
            Run(connection, $"PRAGMA journal_mode = WAL; PRAGMA synchronous = FULL; {_schema}");
            // The names of columns are part of the file, too.
            foreach (var (name, columns) in _tables)
                Ask(connection, $"SELECT {columns} FROM {name} LIMIT 1");
            if (Ask(connection, "PRAGMA user_version") is long and not 0 and var checksum && checksum != ComputeChecksum(connection))
                throw new InvalidDataException("something in it has changed");
            return connection;
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private int ComputeChecksum(SqliteConnection connection)
    {
        using var sum = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var (name, columns) in _tables.Where(table => _guarded.Contains(table.Name)))
        {
            using var command = Prepare(connection, $"SELECT {columns} FROM {name} ORDER BY 1, 2", []);
            using var reader = command.ExecuteReader();
            while (reader.Read())
            {
                for (var i = 0; i < reader.FieldCount; i++)
                {
                    sum.AppendData(reader.IsDBNull(i) ? [] : reader.GetFieldValue<byte[]>(i));
                    sum.AppendData("\n"u8);
                }
            }
        }
        // 0 is that of a file without one.
        return BitConverter.ToInt32(sum.GetHashAndReset()) | 1;
    }

    /// <summary>The file goes with its journal, which must not be taken for that of the new one.</summary>
    private void PutAside(string reason)
    {
        var place = $"{_path}.unreadable_{DateTime.UtcNow:yyyyMMddHHmmssfffffff}";
        foreach (var part in new[] { "", "-wal", "-shm" })
        {
            if (File.Exists(_path + part))
                File.Move(_path + part, place + part);
        }
        _remains.Add(place);
        Log.Error($"{_path} could not be read: {reason}. It is kept as {place}.");
    }

    /// <summary>Up to the first row that can't be read.</summary>
    private static void TakeRows(string remains, (string Name, string Columns) table, SqliteConnection target)
    {
        try
        {
            using var source = Connect(remains);
            using var command = Prepare(source, $"SELECT {table.Columns} FROM {table.Name}", []);
            using var reader = command.ExecuteReader();
            var values = new object[reader.FieldCount];
            var places = string.Join(", ", values.Select((_, i) => "@" + i));
            while (reader.Read())
            {
                reader.GetValues(values);
                if (!values.Any(IsSpoilt))
                    Run(target, $"INSERT OR IGNORE INTO {table.Name} ({table.Columns}) VALUES ({places})", values);
            }
        }
        catch (SqliteException)
        {
            // The file is kept for those who can read more of it.
        }
    }

    /// <summary>The other file may have it whole.</summary>
    private static bool IsSpoilt(object value) =>
        value is "" || (value is string text && text.StartsWith('{') && JsonUtil.DeserializeObject<JObject>(text) == null);
}
