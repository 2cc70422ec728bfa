using Halvix;
using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;
using Moonforge.Platform;
using Moonforge.Purchases;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>Gives the game everything that a desktop lacks. All of it is kept in the player's folder.</summary>
public sealed class LocalServices : IDisposable
{
    private const string LastAccountKey = "LocalBackend_LastAccount";

    private readonly DeviceStore _device = new(UserFolder.PathOf("device.db"));
    private readonly ServiceLog _log = new(UserFolder.PathOf("services.log"));
    private readonly LocalPush _push = new();
    private readonly LocalActivity _activity;
    private readonly LocalCrashReporter _crashReporter;
    private readonly LocalPages _pages;
    private AccountPanel? _accountPanel;

    public LocalServices()
    {
        PlatformBindings.activity = _activity = new LocalActivity(_log);
        Publisher = new LocalPublisher(_device, _log);
        Publisher.PanelWanted += ShowAccountPanel;
        Store = new LocalStore(UserFolder.PathOf("store.db"));
        Store.PanelWanted += () => StorePanel.Open(Store);
        Store.Confirmed += KeepCopies;
        Backend = new LocalBackend(UserFolder.PathOf("backend.db"), Publisher.FindUserName, Store.FindTransaction);
        Adverts = new LocalAdverts(new FavourBook(_device));
        PlayerPrefsHelper.store = _device;
        PlayFabManager.client = Backend;
        PivoraManager.platform = Publisher;
        IAPPlatformManager.store = Store;
        AdPlatformManager.platform = Adverts;
        AssetBundleManager.server = Content;
        _pages = new LocalPages(_log, Store);
        CrashlyticsManager.reporter = _crashReporter = new LocalCrashReporter(_log);
        LogManager.service = new LocalLog(_log);
        SessionManager.pushService = _push;
        SessionManager.isOlderStateLoaded = _device.IsOlder || Backend.IsOlder;
        SessionManager.findOlderTown = Backend.FindOlderTown;
        // Each file can be sound and yet be older than the other.
        var lastAccount = _device.Get(LastAccountKey) as string;
        if (!_device.IsSound || !Backend.IsSound)
            Backend.Expect(lastAccount);
        else if (_device.Get(SessionManager.LAST_KNOWN_AUTH_ID) is string lastId)
            Backend.Expect(lastAccount, lastId);
        SessionManager.authenticatedEvent += KeepCopies;
    }

    public LocalBackend Backend { get; }

    public LocalPublisher Publisher { get; }

    public LocalStore Store { get; }

    public LocalAdverts Adverts { get; }

    public LocalContent Content { get; } = new();

    /// <summary>Makes the object by which the services live in the scene. It outlives every restart of the game.</summary>
    public void EnterScene()
    {
        var host = new SceneObject(nameof(LocalServices)) { SurvivesReload = true };
        host.AddComponent<ServiceTicker>().Tick = () =>
        {
            Publisher.Update();
            _push.Update();
            Store.DeliverAnswers();
            Adverts.Update();
            Content.DeliverAnswers();
            Backend.DeliverAnswers();
        };
    }

    public void Dispose()
    {
        SessionManager.authenticatedEvent -= KeepCopies;
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        PlayFabManager.client = null;
        PivoraManager.platform = null;
        IAPPlatformManager.store = null;
        AdPlatformManager.platform = null;
        AssetBundleManager.server = null;
        PlatformBindings.activity = null;
        CrashlyticsManager.reporter = null;
        LogManager.service = null;
        SessionManager.pushService = null;
        SessionManager.findOlderTown = null;
        Backend.Dispose();
        Store.Dispose();
        _device.Dispose();
        _activity.Dispose();
        _crashReporter.Dispose();
        _pages.Dispose();
        _log.Dispose();
    }

    /// <summary>Both, since what opens an account on the device must fit the account.</summary>
    private void KeepCopies()
    {
        Backend.KeepCopy();
        _device.Set(LastAccountKey, PlayFabManager.instance.playFabId ?? "");
        _device.Save();
        _device.KeepCopy();
    }

    private void ShowAccountPanel()
    {
        if (!_accountPanel.Exists())
            _accountPanel = AccountPanel.Open(Publisher);
    }
}
