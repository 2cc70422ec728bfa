using System.Security.Cryptography;
using System.Text;
using Moonforge.Platform;
using Moonforge.Session;
using Pivora;

namespace Moonforge.Services;

/// <summary>
/// The publisher's platform on this machine: ready after a few frames, with a guest at first. Who signs in with a name
/// always gets the same account. What it is told it writes into a readable file.
/// </summary>
public sealed class LocalPublisher(IDeviceStore store, ServiceLog log) : IPivoraPlatform
{
    public const int LongestName = 20;

    private const int ShortestName = 3;
    private const string NameKey = "LocalPublisher_Name";
    private const string SecretKey = "LocalPublisher_Secret";
    private const int FramesUntilReady = 5;

    private int _frames;
    private bool _isStarted;

    public event Action<string>? eventReceived;

    /// <summary>Asks for the panel in which the player signs in; who shows it calls <see cref="SignIn"/> or <see cref="ClosePanel"/>.</summary>
    public event Action? PanelWanted;

    public bool isReady => _isStarted && _frames >= FramesUntilReady;

    public bool isGuest => userName == null;

    public long userId => userName == null ? 0 : IdOf(userName);

    public string? userName => store.Get(NameKey) as string;

    public string? authToken => userName == null ? null : TicketFor(userId.ToString());

    public string sessionId { get; } = Guid.NewGuid().ToString();

    /// <summary>What a publisher would set from afar.</summary>
    public Dictionary<(string ResourceId, string AttributeId), string> Resources { get; } = [];

    public AndroidAnalytics analytics => field ??= new(new LocalAnalytics(log, Resources));

    /// <summary>Whether an account can have a name, once it is trimmed.</summary>
    public static bool IsName(string name)
    {
        var letters = name.Trim().EnumerateRunes().ToList();
        return letters.Count is >= ShortestName and <= LongestName && !letters.Exists(Rune.IsControl);
    }

    /// <summary>The user name behind a ticket, or null when the ticket isn't the account's.</summary>
    public string? FindUserName(string pivoraId, string ticket) =>
        userName != null && userId.ToString() == pivoraId
        && CryptographicOperations.FixedTimeEquals(Encoding.UTF8.GetBytes(ticket), Encoding.UTF8.GetBytes(TicketFor(pivoraId)))
            ? userName
            : null;

    public void Start()
    {
        InitializeTargetPlatform.Initialize();
        _isStarted = true;
    }

    /// <summary>To be called once a frame.</summary>
    public void Update()
    {
        if (_isStarted && _frames < FramesUntilReady)
            _frames++;
    }

    public void OpenAccountPanel()
    {
        eventReceived?.Invoke(PivoraEventName.OPENING_PANEL);
        PanelWanted?.Invoke();
    }

    /// <summary>Signs in under a name, or out without one. A name that no account can have changes nothing.</summary>
    public void SignIn(string? name)
    {
        if (name == null)
            store.Delete(NameKey);
        else if (IsName(name))
            store.Set(NameKey, name.Trim());
        else
            return;
        store.Save();
        eventReceived?.Invoke(PivoraEventName.GAME_AUTH_TOKEN_CHANGED);
        ClosePanel();
    }

    public void ClosePanel() => eventReceived?.Invoke(PivoraEventName.CLOSED_PANEL);

    public void SubmitStat(string name, long value) => log.Write("statistic", $"{name} {value}");

    public void OnPause() { }

    public void OnResume() { }

    private static long IdOf(string name) =>
        BitConverter.ToInt64(SHA256.HashData(Encoding.UTF8.GetBytes(name.ToUpperInvariant()))) & long.MaxValue;

    private string TicketFor(string pivoraId)
    {
        if (store.Get(SecretKey) is not string secret)
        {
            store.Set(SecretKey, secret = Convert.ToHexString(RandomNumberGenerator.GetBytes(32)));
            store.Save();
        }
        return Convert.ToHexString(HMACSHA256.HashData(Encoding.UTF8.GetBytes(secret), Encoding.UTF8.GetBytes(pivoraId)));
    }
}
