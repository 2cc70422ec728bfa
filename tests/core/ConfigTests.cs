/*
 * Writes small files into a temporary data folder and checks what ConfigManager,
 * EnvironmentManager and BuildManifest make of them. Since ConfigManager keeps a record after a
 * successful read, tests that need another answer write the file before they first ask. The
 * backend's settings come from TitleData, a proxy put in place of the client. ReadEnvironment
 * replaces managers that had already read the shipped files, and Dispose takes the client and the
 * folder away again.
 */
using System.Reflection;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Core;

/// <summary>Settings, the environment and the build record, as they are found in files.</summary>
public sealed class ConfigTests : GameTest
{
    private const string FILE = "data/config/UserConfig.json";

    private readonly DataFiles _data;

    public ConfigTests()
    {
        _data = new DataFiles();
        Entries.Clear();
    }

    private static ConfigManager Configs => ConfigManager.instance;

    [Fact]
    public void A_record_is_read_once_and_shared()
    {
        _data.Write(FILE, """{ "maxAdGameLogs": 1 }""");
        var config = Configs.GetConfig<UserConfig>();
        Assert.Equal(1, config!.maxAdGameLogs);
        // The file now says 2, but the record read first is handed out again, as the same object.
        _data.Write(FILE, """{ "maxAdGameLogs": 2 }""");
        Assert.Same(config, Configs.GetConfig<UserConfig>());
        // Lies beside the data folder and not in it, unlike FILE; a name is looked up in both
        // places.
        _data.Write("config/workers/Nell.json", """{ "maxAdGameLogs": 3 }""");
        Assert.Equal(3, Configs.GetConfig<UserConfig>("config/workers", "Nell")!.maxAdGameLogs);
        Assert.Empty(Complaints);
        // A key that was read as one class can't be had as another; the answer is null with a
        // message, not a record of the wrong class.
        Assert.Null(Configs.GetConfig<TimeConfig>(key: "UserConfig"));
        Assert.StartsWith("Failed to deserialize config UserConfig: ", Assert.Single(Complaints));
    }

    [Fact]
    public void What_could_not_be_read_is_tried_again()
    {
        Assert.Null(Configs.GetConfig<UserConfig>(suppressError: true));
        Assert.Empty(Complaints);
        // Failure isn't remembered: the same question is asked again, this time with its message,
        // and it succeeds as soon as the file is there.
        Assert.Null(Configs.GetConfig<UserConfig>());
        Assert.Equal(["Failed to load config UserConfig"], Complaints);
        _data.Write(FILE, """{ "maxAdGameLogs": 1 }""");
        Assert.NotNull(Configs.GetConfig<UserConfig>());
    }

    [Fact]
    public void A_file_that_makes_no_sense_is_named()
    {
        // The text breaks off in the middle of a record. The message has to name the class and the
        // path, or nobody could tell which file is damaged.
        _data.Write("data/config/prestige/Craters.json", """[{ "prestige": 1 """);
        Assert.Null(Configs.GetConfig<List<PrestigeLevelConfig>>("config/prestige", "Craters"));
        Assert.StartsWith("Failed to deserialize List`1! config/prestige/Craters: ", Assert.Single(Complaints));
    }

    [Fact]
    public void Names_lead_to_no_file_outside_their_folder()
    {
        _data.Write("data/secret.json", "{}");
        Assert.Null(Configs.GetConfig<UserConfig>("config", "../secret"));
        Assert.Null(Configs.GetConfig<UserConfig>("config/..", "secret"));
        Assert.Null(Configs.GetConfig<UserConfig>("config", _data.Root + "/data/secret"));
        // The three attempts above climb out through the key, climb out through the folder, and
        // use a full path. This last one reads the same file by its proper name, which proves that
        // the refusals aren't due to a missing file.
        Assert.NotNull(Configs.GetConfig<UserConfig>("data", "secret"));
    }

    [Theory]
    [InlineData(true, 9)]
    [InlineData(false, 1)]
    public void The_backend_changes_settings_for_new_players_only(bool newlyCreated, int expected)
    {
        _data.Write(FILE, """{ "maxAdGameLogs": 1 }""");
        PlayFabManager.client = DispatchProxy.Create<IPlayFabClient, TitleData>();
        var backend = PlayFabManager.instance;
        backend.StartSteps(backend.Initialize());
        backend.StartSteps(backend.GetTitleData());
        // Set before the first GetConfig, because the record is kept from then on. The file says 1
        // and the backend 9; an older player keeps the 1.
        backend.newlyCreated = newlyCreated;
        Assert.Equal(expected, Configs.GetConfig<UserConfig>()!.maxAdGameLogs);
    }

    [Theory]
    [InlineData(null, "Environment config is missing.")]
    [InlineData("[", "Failed to parse environment config.")]
    public void Without_an_environment_nothing_can_be_asked(string? file, string error)
    {
        if (file != null)
            _data.Write("data/config/environment.json", file);
        var environment = ReadEnvironment();
        Assert.False(environment.initialized);
        Assert.Null(environment.environmentName);
        Assert.False(environment.developmentMode);
        // One message comes from reading the file, and one each from asking for environmentName
        // and developmentMode. Asking for initialized adds none.
        Assert.Equal([error, .. Enumerable.Repeat("EnvironmentManager is not initialized yet.", 2)], Complaints);
    }

    /// <summary>
    /// Without a record the build number is 0. An empty number drops the letter b too, so just the
    /// environment's name follows the version.
    /// </summary>
    [Theory]
    [InlineData(null, "b0 dev")]
    [InlineData("""{ "buildNumber": "318" }""", "b318 dev")]
    [InlineData("""{ "buildNumber": "" }""", " dev")]
    public void The_build_is_told_in_a_few_letters(string? record, string text)
    {
        _data.Write("data/config/environment.json", """{ "name": "dev" }""");
        if (record != null)
            _data.Write("data/config/BuildManifest.json", record);
        ReadEnvironment();
        // The manifest is remembered in static state. It is forgotten here so that this test's
        // file is read, and again at the end so that the file doesn't reach later tests.
        BuildManifest.Reset();
        Assert.Equal(SystemInfoHelper.bundleVersion + text, BuildManifest.GetInfoText());
        Assert.Equal("local-build", BuildManifest.GetLocalManifest().projectId);
        BuildManifest.Reset();
    }

    public override void Dispose()
    {
        // The client is static and would answer for the next test too. The files are removed last,
        // after the base class has finished.
        PlayFabManager.client = null;
        base.Dispose();
        _data.Dispose();
    }

    /// <summary>The one that the game has made read the shipped file.</summary>
    private static EnvironmentManager ReadEnvironment()
    {
        // Once the old managers are destroyed, instance yields new ones, and these find the files
        // of the test. The asset manager has to go too, not just the environment.
        EnvironmentManager.instance.Object.DestroyNow();
        AssetManager.instance.Object.DestroyNow();
        EnvironmentManager.instance.Initialize();
        return EnvironmentManager.instance;
    }

    /// <summary>A backend that only has shared settings.</summary>
    public class TitleData : DispatchProxy
    {
        /// <summary>
        /// Answers whatever method is called with the same finished call. That fits methods that
        /// return shared settings; one with another return type would fail when the proxy casts the
        /// result.
        /// </summary>
        protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
        {
            var call = new BackendCall<Dictionary<string, string>>();
            call.Succeed(new() { ["UserConfig"] = """{ "maxAdGameLogs": 9 }""" });
            return call;
        }
    }
}
