using Moonforge.Content;
using Moonforge.Engine.Time;
using Moonforge.Session;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Services;

/// <summary>
/// The cloud backend on this machine: accounts, what players save, scores and scripts, in one file. It answers as the
/// real one would: later, with its errors, and only to those who are logged in.
/// </summary>
public sealed partial class LocalBackend : IPlayFabClient, IDisposable
{
    private const string Schema = """
        CREATE TABLE IF NOT EXISTS accounts (
            id TEXT PRIMARY KEY, customId TEXT UNIQUE, pivoraId TEXT UNIQUE, pivoraName TEXT, displayName TEXT, dataVersion INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS userData (account TEXT, key TEXT, value TEXT NOT NULL, PRIMARY KEY (account, key));
        CREATE TABLE IF NOT EXISTS titleData (key TEXT PRIMARY KEY, value TEXT NOT NULL);
        CREATE TABLE IF NOT EXISTS statistics (name TEXT, account TEXT, value REAL NOT NULL, PRIMARY KEY (name, account));
        CREATE TABLE IF NOT EXISTS leaderboards (name TEXT PRIMARY KEY, opened INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS arrivals (account TEXT PRIMARY KEY, time INTEGER NOT NULL);
        CREATE TABLE IF NOT EXISTS events (time TEXT, account TEXT, name TEXT, body TEXT);
        """;

    /// <summary>Without its ending.</summary>
    private const string TitleDataFile = "data/backend/TitleData";

    /// <summary>Older ones make room, or each start would take longer than the one before.</summary>
    private const int KeptEvents = 1000;

    /// <summary>Seconds.</summary>
    private const double CopyPeriod = 24 * 3600;

    private readonly Database _database;
    private readonly Func<string, string, string?> _findPublisherName;
    private readonly Func<string, string, string?> _findTransaction;
    private readonly AnswerQueue _answers = new();
    private volatile string? _account;
    private double _nextCopyTime = double.MaxValue;

    /// <param name="path">The file.</param>
    /// <param name="findPublisherName">
    /// Gives the user name of a publisher account, or null when the ticket doesn't prove it.
    /// </param>
    /// <param name="findTransaction">Gives the store's name for a purchase, or null when its code doesn't prove it.</param>
    public LocalBackend(string path, Func<string, string, string?> findPublisherName, Func<string, string, string?> findTransaction)
    {
        _database = new Database(path, Schema, "accounts", "userData");
        _findPublisherName = findPublisherName;
        _findTransaction = findTransaction;
    }

    /// <summary>Lets requests fail: asked with the operation's name, it gives the error, or null to go on.</summary>
    public Func<string, PlayFabErrorCode?>? Failure { get; set; }

    /// <summary>Seconds until an answer comes, at least.</summary>
    public double Delay { get => _answers.Delay; set => _answers.Delay = value; }

    public bool InBackground { get => _answers.InBackground; set => _answers.InBackground = value; }

    /// <inheritdoc cref="Database.IsSound"/>
    public bool IsSound => _database.IsSound;

    /// <inheritdoc cref="Database.IsOlder"/>
    public bool IsOlder => _database.IsOlder;

    public bool isLoggedIn => _account != null;

    public void Logout() => _account = null;

    /// <summary>To be called once a frame.</summary>
    public void DeliverAnswers()
    {
        if (Clock.RealTime > _nextCopyTime)
            KeepCopy();
        _answers.DeliverAnswers();
    }

    public BackendCall<Dictionary<string, string>> GetTitleData() => Ask(nameof(GetTitleData), _ => ReadTitleData());

    /// <summary>Sets what all players share; none removes it.</summary>
    public void SetTitleData(string key, string? value)
    {
        _answers.Finish();
        if (value == null)
            _database.Execute("DELETE FROM titleData WHERE key = @0", key);
        else
            _database.Execute("INSERT OR REPLACE INTO titleData VALUES (@0, @1)", key, value);
    }

    public BackendCall<UserDataResult> GetUserData() => Ask(nameof(GetUserData), ReadUserData);

    /// <summary>The town of an account as it was when the last copy was kept.</summary>
    public string? FindOlderTown(string account)
    {
        _answers.Finish();
        return _database.AskCopy("SELECT value FROM userData WHERE account = @0 AND key = @1", account, SessionManager.USER_KEY) as string;
    }

    public BackendCall<uint> UpdateUserData(IReadOnlyDictionary<string, string>? data, IReadOnlyList<string>? keysToRemove) =>
        Ask(nameof(UpdateUserData), account =>
        {
            if ((data?.Count ?? 0) + (keysToRemove?.Count ?? 0) > PlayFabManager.UPDATE_USER_DATA_KEY_LIMIT)
                throw new RefusedException(PlayFabErrorCode.Unknown, "Too many keys in one write.");
            _database.Together(() =>
            {
                foreach (var (key, value) in data ?? new Dictionary<string, string>())
                    _database.Execute("INSERT OR REPLACE INTO userData (account, key, value) VALUES (@0, @1, @2)", account, key, value);
                foreach (var key in keysToRemove ?? [])
                    _database.Execute("DELETE FROM userData WHERE account = @0 AND key = @1", account, key);
                _database.Execute("UPDATE accounts SET dataVersion = dataVersion + 1 WHERE id = @0", account);
            });
            return ReadDataVersion(account);
        });

    public BackendCall<string> UpdateUserTitleDisplayName(string displayName) => Ask(nameof(UpdateUserTitleDisplayName), account =>
    {
        _database.Execute("UPDATE accounts SET displayName = @1 WHERE id = @0", account, displayName);
        return displayName;
    });

    public BackendCall<bool> WritePlayerEvent(string eventName, DateTime timestamp, IReadOnlyDictionary<string, object> body)
    {
        var time = timestamp == default ? Clock.UtcNow : timestamp;
        var text = JsonConvert.SerializeObject(body);
        return Ask(nameof(WritePlayerEvent), account =>
        {
            _database.Execute($"""
                INSERT INTO events VALUES (@0, @1, @2, @3);
                DELETE FROM events WHERE rowid <= last_insert_rowid() - {KeptEvents}
                """, time.ToString("O"), account, eventName, text);
            return true;
        });
    }

    public BackendCall<bool> ProvisionPurchase(string purchaseData, string validationCode)
    {
        var transaction = _findTransaction(purchaseData, validationCode);
        return Ask(nameof(ProvisionPurchase), account =>
        {
            if (transaction == null)
                throw new RefusedException(PlayFabErrorCode.Unknown, "The store doesn't know this purchase.");
            if (ReadUserData(account).Data.GetValueOrDefault(SessionManager.USER_KEY) is { } state
                && JObject.Parse(state).SelectTokens("realMoneyCacheData[*].transactionId").Any(id => (string?)id == transaction))
            {
                throw new RefusedException(PlayFabErrorCode.ReceiptAlreadyUsed, "The player has what this purchase brings.");
            }
            return true;
        });
    }

    /// <summary>There is nobody here who would send messages.</summary>
    public BackendCall<bool> RegisterForPushNotification(string deviceToken, string confirmationMessage) =>
        Ask(nameof(RegisterForPushNotification), _ => true);

    /// <summary>Keeps a copy of the file once all that was asked for is done, and from then on one a day.</summary>
    public void KeepCopy()
    {
        _nextCopyTime = Clock.RealTime + CopyPeriod;
        _answers.Ask(() =>
        {
            _database.KeepCopy();
            return true;
        });
    }

    public void Dispose()
    {
        _answers.Finish();
        _database.Dispose();
    }

    /// <summary>Does a request for the account that is logged in when it is sent.</summary>
    private BackendCall<T> Ask<T>(string operation, Func<string, T> work)
    {
        var account = _account;
        return AskAnybody(operation, () => account == null
            ? throw new RefusedException(PlayFabErrorCode.InvalidTicket, "Nobody is logged in.")
            : work(account));
    }

    private BackendCall<T> AskAnybody<T>(string operation, Func<T> work)
    {
        var failure = Failure?.Invoke(operation);
        return _answers.Ask(() => failure == null
            ? work()
            : throw new RefusedException(failure.Value, $"{operation} failed."));
    }

    /// <summary>What ships with the program, and in its place what was set since.</summary>
    private Dictionary<string, string> ReadTitleData()
    {
        var titleData = BuiltInTexts.Load(TitleDataFile) is { } file
            ? JObject.Parse(file.text).Properties().ToDictionary(entry => entry.Name, entry => entry.Value.Type == JTokenType.String ? entry.Value.Value<string>()! : entry.Value.ToString(Formatting.None))
            : [];
        foreach (var (key, value) in ReadTexts("SELECT key, value FROM titleData"))
            titleData[key] = value;
        return titleData;
    }

    private UserDataResult ReadUserData(string account) =>
        new(ReadTexts("SELECT key, value FROM userData WHERE account = @0", account), ReadDataVersion(account));

    private uint ReadDataVersion(string account) =>
        Convert.ToUInt32(_database.Ask("SELECT dataVersion FROM accounts WHERE id = @0", account));

    private Dictionary<string, string> ReadTexts(string query, params ReadOnlySpan<object?> values) =>
        _database.Read(query, row => (Key: row.GetString(0), Value: row.GetString(1)), values).ToDictionary(entry => entry.Key, entry => entry.Value);
}
