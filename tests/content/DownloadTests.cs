/*
 * Runs the whole game against a local content server and checks which version of the content ends
 * up on screen. A test names the wanted version with Want, starts the game, and reads Drop to see
 * whether the sprite is the shipped one or came with FIRST or SECOND. EndProgram followed by
 * another start plays a restart on the same device, so what was stored earlier counts in the next
 * run. Failures are set through Services.Content.Fails or by putting another server into
 * AssetBundleManager.server, and this has to happen after EndProgram and before the step that
 * downloads.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Window;
using Moonforge.Hud;
using Moonforge.Platform;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Content;

/// <summary>Content that is fetched after the game was installed: at first, from the device, newer, and when something goes wrong.</summary>
public sealed class DownloadTests : StartedGameTest
{
    private const string FIRST = "Winter_20261201T080000Z";
    private const string SECOND = "Winter_20261220T080000Z";

    public DownloadTests()
    {
        // Bundles have to be switched on before a test starts the game. The setting is static, so
        // Dispose clears it again.
        EnvironmentManager.startSettings["EnableAssetBundles"] = true;
        Want(FIRST);
    }

    private static AssetBundleManager Manager => AssetBundleManager.instance;

    /// <summary>Two drops that came with two versions of the content, or the shipped one.</summary>
    private static string Drop
    {
        get
        {
            var path = SpriteManager.instance.LoadSprite("Lumen")!.Path!;
            // A path inside the data folder means the shipped sprite. Otherwise the file itself
            // tells the version, because the drawing that contains "M196 22" belongs to SECOND; a
            // change to that drawing would make this report FIRST.
            return path.StartsWith(DataFolder.Root, StringComparison.Ordinal) ? "shipped"
                : File.ReadAllText(path).Contains("M196 22") ? SECOND
                : FIRST;
        }
    }

    [Fact]
    public void Content_comes_is_kept_and_gives_way_to_newer_content()
    {
        List<bool> screen = [];
        // Notes each change of the screen saver switch: off once and on again during the first
        // download. The count is still 2 after the second start, so that run didn't touch the
        // switch.
        ScreenSaver.Switch = screen.Add;
        // A newcomer isn't asked.
        StartGame();
        Assert.Equal([false, true], screen);
        Assert.Equal((FIRST, FIRST, true), (Drop, Manager.cachedDLCVersion, Manager.AreAllBundlesLoaded()));

        EndProgram();
        // With the server failing, the second start can get FIRST from nowhere but the device.
        Services.Content.Fails = _ => true;
        StartGame();
        Assert.Equal(FIRST, Drop);
        Assert.Equal(2, screen.Count);

        EndProgram();
        Want(SECOND);
        // Unlike the first start, this one has content already and is asked before the newer
        // version is fetched, hence the tap on the button.
        StartAndAccept();
        Assert.Equal((SECOND, SECOND, true), (Drop, Manager.cachedDLCVersion, Manager.AreAllBundlesLoaded()));
        Assert.False(Manager.IsNewDLCVersionAvailable());
        Assert.Empty(Errors);
    }

    [Fact]
    public void Without_a_server_the_game_goes_on_and_asks_again_next_time()
    {
        Services.Content.Fails = _ => true;
        BeginGame();
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal("shipped", Drop);
        Assert.Contains("The depot is closed. We go on with what we have.", Player.ReadTexts("DialogCanvas"));
        Assert.Equal(2, Errors.Count(error => error.Contains("WWW Error", StringComparison.Ordinal)));

        // Fails isn't set back here. The expected FIRST relies on the failure ending with the
        // program that it was set for.
        EndProgram();
        StartAndAccept();
        Assert.Equal(FIRST, Drop);
    }

    [Fact]
    public void A_package_that_never_comes_keeps_nobody_waiting()
    {
        // Just the one package fails, while the other requests go through. That is enough to keep
        // the shipped sprite and to make AreAllBundlesLoaded false, yet the game still gets ready.
        Services.Content.Fails = url => url.EndsWith("data_winter", StringComparison.Ordinal);
        StartGame();
        Assert.Equal(("shipped", false), (Drop, Manager.AreAllBundlesLoaded()));
        Assert.Equal(3, Errors.Count(error => error.StartsWith("Download ", StringComparison.Ordinal)));
    }

    /// <summary>What has come begins anew, and took the warning away unread.</summary>
    [Fact]
    public void Whoever_has_no_room_left_is_told_and_the_bar_moves_within_a_package()
    {
        var package = new BackendCall<AssetBundle>();
        // Hands the test the call for the first package, so that the test decides how far it gets
        // and how it ends.
        AssetBundleManager.server = new SlowContent(Services.Content, package);
        PlatformBindings.activity = new FullPhone();
        BeginGame();
        WaitUntil(() => Dialog != null);
        package.progress = 0.4f;
        Frames(2);
        // Compared to three decimals because 0.4f turned into a double isn't exactly 0.4.
        Assert.Equal(0.4, Player.Find("DownloadProgressBar").GetComponent<ProgressBarBehaviour>()!.currentValue, 3);
        package.Fail(new(PlayFabErrorCode.Unknown, "The disk is full."));
        // Gives the game ample time to go on by itself; it must still be waiting for the player
        // afterwards.
        Frames(300);
        Assert.Contains("This device is nearly full. New things need some room.", Player.ReadTexts("DialogCanvas"));
        Assert.False(GameManager.IsReady());
        AssetBundleManager.server = Services.Content;
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal((FIRST, null), (Drop, Dialog));
    }

    [Fact]
    public void A_program_that_was_killed_meanwhile_begins_again()
    {
        StartGame();
        EndProgram();
        Want(SECOND);
        BeginGame();
        WaitUntil(() => Dialog != null);
        // The record names the new version, and one of its packages was just being unpacked.
        EndProgram();
        // Puts an empty ".part" folder beside each content folder, as an interrupted unpacking
        // would leave it. The next start has to cope with a name that is already taken.
        foreach (var place in Directory.GetDirectories(UserFolder.PathOf("content")))
            Directory.CreateDirectory(place + ".part");
        StartAndAccept();
        Assert.Equal(SECOND, Drop);
    }

    [Fact]
    public void A_login_that_expires_during_the_question_for_content_leads_to_it_again()
    {
        StartGame();
        EndProgram();
        Want(SECOND);
        BeginGame();
        WaitUntil(() => Dialog != null);
        SessionManager.instance.RestartSession(forceHardRestart: false, forceDLCUpdate: false);
        // A dialog is open already, so the wait below could be met at once by the old question if
        // the restart had no frames to begin in.
        Frames(2);
        WaitUntil(() => Dialog != null);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady() && Dialog == null);
        Assert.Equal(SECOND, Drop);
    }

    /// <summary>One without a time is no version; one that leads out of the depot isn't there.</summary>
    [Theory]
    [InlineData("Winter", FIRST)]
    [InlineData("../../Winter_20261220T080000Z", "shipped")]
    public void A_version_that_makes_no_sense_stops_nobody(string version, string drop)
    {
        // Brings FIRST onto the device, which gives the odd version something to fall back to.
        // "Winter" keeps FIRST; the path that climbs out of the depot ends with the shipped
        // sprite. In both cases no new version is reported and an error is left.
        StartGame();
        EndProgram();
        Want(version);
        BeginGame();
        WaitUntil(() => GameManager.IsReady());
        Assert.Equal((drop, false), (Drop, Manager.IsNewDLCVersionAvailable()));
        Assert.NotEmpty(Errors);
    }

    [Fact]
    public void When_the_backend_names_no_version_the_depot_does()
    {
        Want("");
        StartGame();
        // The constructor wanted FIRST, so SECOND can come from the depot's own choice alone.
        Assert.Equal(SECOND, Drop);
    }

    [Fact]
    public void What_isn_t_as_the_manifest_says_is_thrown_away()
    {
        const string package = $"data/backend/content/{FIRST}/Android/data_winter";
        var content = new LocalContent { InBackground = false };
        // The hash 5 doesn't match the package. The request must fail, and IsCached shows that the
        // rejected package wasn't kept under that hash either. The text request fails for another
        // reason: its path climbs out of the folder.
        var request = content.RequestBundle(package, 5, isContentHash: true);
        var file = content.RequestText("data/../../secret.txt");
        Frames(2);
        // Answers wait until they are delivered; without this call the results below would say
        // nothing about the checks.
        content.DeliverAnswers();
        Assert.Equal((false, false, false), (request.succeeded, content.IsCached(package, 5), file.succeeded));
    }

    public override void Dispose()
    {
        // The switch and the start settings are static and would reach into the next test, so they
        // are put back before the base class ends the game.
        ScreenSaver.Switch = null;
        EnvironmentManager.startSettings.Clear();
        base.Dispose();
    }

    /// <summary>The first package comes when a test says so.</summary>
    private sealed class SlowContent(IContentServer server, BackendCall<AssetBundle> first) : IContentServer
    {
        private bool _isSent;

        public bool IsCached(string url, UInt128 hash) => server.IsCached(url, hash);

        public BackendCall<AssetBundle> RequestBundle(string url, UInt128 hash, bool isContentHash)
        {
            // Requests without a content hash pass straight through and don't use up the held
            // call. The first one with a content hash gets it, and later ones, such as a second
            // try, reach the real server.
            if (!isContentHash || _isSent)
                return server.RequestBundle(url, hash, isContentHash);
            _isSent = true;
            return first;
        }

        public BackendCall<string> RequestText(string url) => server.RequestText(url);
    }

    private sealed class FullPhone : INativeObject
    {
        /// <summary>
        /// Reports one million bytes free, too little for the download, and answers null to other
        /// questions.
        /// </summary>
        public object? Call(string method, params object?[] arguments) => method == "GetTotalBytesAvailable" ? 1_000_000L : null;
    }

    private void Want(string version) => Services.Backend.SetTitleData("DLC_Android_Default", version);

    /// <summary>
    /// For starts that ask before they download. Where no dialog appears the first wait isn't met,
    /// so a plain StartGame belongs there. The last wait needs both conditions, since the dialog
    /// has to be gone as well.
    /// </summary>
    private void StartAndAccept()
    {
        BeginGame();
        WaitUntil(() => Dialog != null);
        Frames(30);
        Player.Tap("AcceptButton");
        WaitUntil(() => GameManager.IsReady() && Dialog == null);
    }
}
