using System.Globalization;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>Accounts, and what opens them: the device's id, or a publisher account with its ticket.</summary>
public sealed partial class LocalBackend
{
    private string? _expected;
    private string? _expectedId;

    /// <summary>What the device knows may not open its account any more. Who comes in next gets the town that is there.</summary>
    /// <param name="account">Who was here last, as far as it is known.</param>
    /// <param name="id">
    /// What opened that account: without one of its own, it opens it again. Null when files were lost or damaged, since then any
    /// id can be wrong.
    /// </param>
    public void Expect(string? account, string? id = null) => (_expected, _expectedId) = (account ?? "", id);

    public BackendCall<LoginResult> LoginWithCustomID(string titleId, string customId, bool createAccount) =>
        AskAnybody(nameof(LoginWithCustomID), () => Login("customId", customId, null, createAccount) with { CountryCode = CountryOf(CultureInfo.InstalledUICulture) });

    public BackendCall<LoginResult> LoginWithPivora(string titleId, string pivoraId, string authTicket, bool createAccount)
    {
        var userName = _findPublisherName(pivoraId, authTicket);
        return AskAnybody(nameof(LoginWithPivora), () => Login("pivoraId", pivoraId, userName ?? throw WrongTicket(), createAccount));
    }

    public BackendCall<bool> LinkCustomID(string customId) =>
        Ask(nameof(LinkCustomID), account => Link(account, "customId", customId));

    public BackendCall<bool> LinkPivora(string pivoraId, string authTicket)
    {
        var userName = _findPublisherName(pivoraId, authTicket);
        return Ask(nameof(LinkPivora), account =>
        {
            Link(account, "pivoraId", userName == null ? throw WrongTicket() : pivoraId);
            _database.Execute("UPDATE accounts SET pivoraName = @1 WHERE id = @0", account, userName);
            return true;
        });
    }

    public BackendCall<bool> UnlinkCustomID(string customId) => Ask(nameof(UnlinkCustomID), account => Link(account, "customId", null));

    public BackendCall<bool> UnlinkPivora() => Ask(nameof(UnlinkPivora), account => Link(account, "pivoraId", null));

    /// <summary>The country that a system's language names; none for "en" or "es-419", which belong to no country or to many.</summary>
    public static string? CountryOf(CultureInfo language)
    {
        if (language.Name == "" || language.IsNeutralCulture)
            return null;
        return new RegionInfo(language.Name).TwoLetterISORegionName is { Length: 2 } country ? country : null;
    }

    private static RefusedException WrongTicket() =>
        new(PlayFabErrorCode.InvalidPublisherToken, "The ticket doesn't belong to the account.");

    /// <param name="column">The way in: a column of the accounts, never a text from outside.</param>
    private LoginResult Login(string column, string id, string? publisherName, bool createAccount)
    {
        var account = FindAccount(column, id);
        if (_expected != null && (_expectedId == null || (account == null && id == _expectedId)))
            account = FindTown(column, id);
        var isNew = account == null;
        if (isNew && !createAccount)
            throw new RefusedException(PlayFabErrorCode.AccountNotFound, "There is no such account.");
        account ??= CreateAccount(column, id);
        if (publisherName != null)
            _database.Execute("UPDATE accounts SET pivoraName = @1 WHERE id = @0", account, publisherName);
        _account = account;
        DeliverLetters(account);
        return new LoginResult(account, isNew, ReadAccountInfo(account), ReadTitleData(), ReadUserData(account));
    }

    private bool Link(string account, string column, string? id)
    {
        if (id != null && FindAccount(column, id) is { } owner && owner != account)
            throw new RefusedException(PlayFabErrorCode.LinkedAccountAlreadyClaimed, "That account is another player's.");
        _database.Execute($"UPDATE accounts SET {column} = @1 WHERE id = @0", account, id);
        return true;
    }

    private string? FindAccount(string column, string id) =>
        _database.Ask($"SELECT id FROM accounts WHERE {column} = @0", id) as string;

    /// <summary>
    /// The account that belongs to the id, if it has a town; else that of who was here last, or with the largest town. In sound files
    /// nobody gets what another name opens.
    /// </summary>
    private string? FindTown(string column, string id)
    {
        var known = FindAccount(column, id);
        var account = _database.Ask(
            """
            SELECT owner.id FROM (SELECT id FROM accounts UNION SELECT account FROM userData) owner
            LEFT JOIN userData town ON town.account = owner.id AND town.key = @0
            WHERE @3 IS NULL OR owner.id = @2 OR owner.id NOT IN (SELECT id FROM accounts WHERE pivoraId IS NOT NULL)
            ORDER BY owner.id = @1 AND town.value IS NOT NULL DESC, owner.id = @2 DESC, length(town.value) DESC
            """,
            SessionManager.USER_KEY, known ?? "", _expected, _expectedId) as string ?? _expected;
        _expected = null;
        if (string.IsNullOrEmpty(account) || account == known)
            return known;
        _database.Together(() =>
        {
            _database.Execute("INSERT OR IGNORE INTO accounts (id) VALUES (@0)", account);
            _database.Execute($"UPDATE accounts SET {column} = NULL WHERE {column} = @0", id);
            Link(account, column, id);
        });
        return account;
    }

    private string CreateAccount(string column, string id)
    {
        var account = Guid.NewGuid().ToString("N")[..16].ToUpperInvariant();
        _database.Execute($"INSERT INTO accounts (id, {column}) VALUES (@0, @1)", account, id);
        return account;
    }

    private AccountInfo ReadAccountInfo(string account) => _database.Read(
        "SELECT displayName, pivoraName FROM accounts WHERE id = @0",
        row => new AccountInfo
        {
            DisplayName = row.IsDBNull(0) ? null : row.GetString(0),
            PivoraUserName = row.IsDBNull(1) ? null : row.GetString(1),
        },
        account)[0];
}
