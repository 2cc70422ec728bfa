/*
 * Plays twenty rounds of random happenings on one game, then checks after each round that it
 * recovers. LetSomethingHappen draws and runs one happening; ComeBack answers the dialogs until
 * the game is ready and compares the points with _confirmed, which is filled only from the
 * callback of Save. The backend's failure and delay are lifted between the two, since recovery is
 * only expected from a backend that answers. _history holds the names drawn in the current round
 * and becomes the message of a failed assertion.
 */
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>
/// Restarts, failures and changes of account come at random moments, several at once. Each time the game must come back,
/// with everything whose save was confirmed.
/// </summary>
public sealed class TurmoilTests : StartedGameTest
{
    private const string EVENT = "Festival";

    private readonly List<string> _history = [];

    /// <summary>The Lumen of each account, as of its last confirmed save.</summary>
    private readonly Dictionary<string, double> _confirmed = [];

    /// <summary>
    /// Replaced from the seed before the first draw. A seed stands for a sequence of draws, so
    /// adding, removing or reordering happenings changes what each seed plays.
    /// </summary>
    private Random _random = new(0);

    /// <summary>
    /// Looked up on each use instead of being kept in a field, because the program ends and starts
    /// again in the middle of a test.
    /// </summary>
    private static SessionManager Session => SessionManager.instance;

    private static GameManager Game => GameManager.instance;

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    public void The_game_always_comes_back_with_what_was_saved(int seed)
    {
        _random = new Random(seed);
        StartGame();
        for (var round = 0; round < 20; round++)
        {
            // The count is drawn once and lies between 1 and 6. Between two happenings pass 0 to
            // 11 frames, so some start while the one before is still under way, and some in the
            // very same frame.
            for (var i = _random.Next(1, 7); i > 0; i--)
            {
                LetSomethingHappen();
                Frames(_random.Next(12));
            }
            Services.Backend.Failure = null;
            Services.Backend.Delay = 0;
            ComeBack();
            _history.Clear();
        }
    }

    private void LetSomethingHappen()
    {
        var failure = (PlayFabErrorCode[])[PlayFabErrorCode.ExpiredAuthToken, PlayFabErrorCode.Unavailable, PlayFabErrorCode.Unknown];
        // Only the drawn entry runs. Its error code is drawn once, when it runs, whereas the
        // condition of "some requests fail" draws anew for each request and hits one in four.
        // Pausing is a toggle, so a round can end paused.
        Dictionary<string, Action> happenings = new()
        {
            ["save"] = () => Save(forceSave: false),
            ["forced save"] = () => Save(forceSave: true),
            ["signed in"] = () => Services.Publisher.SignIn("Nell"),
            ["signed out"] = () => Services.Publisher.SignIn(null),
            ["new language"] = () => Session.SaveAndRestartSession(forceDLCUpdate: false),
            ["all requests fail"] = () => Fail(failure[_random.Next(3)], _ => true),
            ["saves fail"] = () => Fail(failure[_random.Next(3)], asked => asked == "UpdateUserData"),
            ["links fail"] = () => Fail(PlayFabErrorCode.LinkedAccountAlreadyClaimed, asked => asked == "LinkPivora"),
            ["some requests fail"] = () => Fail(failure[_random.Next(3)], _ => _random.Next(4) == 0),
            ["slow backend"] = () => Services.Backend.Delay = _random.NextDouble() * 2,
            ["minimised and back"] = () => FrameLoop.SetPaused(!FrameLoop.IsPaused),
            ["a while"] = () => Frames(_random.Next(1000), 0.1),
            ["soft restart"] = () => Game.StartSteps(Game.SoftRestart()),
            ["hard restart"] = () => Game.StartSteps(Game.HardRestart()),
            ["prestige"] = SaveAndRestart,
            ["other mode"] = SwitchMode,
            ["program ends and starts"] = () =>
            {
                EndProgram();
                BeginGame();
            },
        };
        var (name, happening) = happenings.ElementAt(_random.Next(happenings.Count));
        _history.Add(name);
        happening();
    }

    private void Save(bool forceSave)
    {
        // Without a ready game there may be no user or account to note the points for.
        if (!GameManager.IsReady())
            return;
        var user = UserManager.instance.GetUser(GameMode.Default)!;
        // Account and points are fixed before the save is sent, because the answer may come when
        // another account is signed in or the points have moved on.
        var account = PlayFabManager.instance.playFabId!;
        var points = ++user.resources["Points"];
        Session.SaveUserImmediately(() => _confirmed[account] = points, forceSave);
    }

    /// <summary>
    /// Each call replaces the failure set before, so failures don't add up.
    /// </summary>
    private void Fail(PlayFabErrorCode error, Func<string, bool> concerns) =>
        Services.Backend.Failure = asked => concerns(asked) ? error : null;

    private static void SaveAndRestart()
    {
        if (!GameManager.IsReady())
            return;
        // The soft restart hangs on the callback of the forced save, so it isn't started before
        // the save has reported back.
        Game.StartSteps(Game.PreRestart());
        Session.SaveUserImmediately(() => Game.StartSteps(Game.SoftRestart()), forceSave: true);
    }

    private static void SwitchMode()
    {
        if (!GameManager.IsReady())
            return;
        TestEvents.Open(EVENT);
        Game.StartSteps(Game.gameMode == GameMode.Default ? Game.SwitchModeToUserEvent(EVENT) : Game.SwitchModeToDefault());
    }

    /// <summary>The player answers whatever is asked, and waits.</summary>
    private void ComeBack()
    {
        // An odd number of toggles leaves the loop paused, and then no dialog could be answered.
        FrameLoop.SetPaused(false);
        // At least three passes, 90 frames, go by before the game counts as back, as it can still
        // look ready just before a restart sets in. After 60 passes the assertions below decide.
        for (var i = 0; i < 60 && !(i > 2 && GameManager.IsReady() && Dialog == null && !Session.savingUser); i++)
        {
            Frames(30);
            // One action per pass, and the order matters: the account panel is closed by its own
            // button, a ready game just drops its dialogs, and AcceptButton is tapped only while
            // the game isn't ready.
            if (Player.FindOrNull("AccountPanel") != null)
                Player.Tap("AccountPanel/CloseButton");
            else if (GameManager.IsReady())
                ViewManager.instance.CloseAllDialogs();
            else if (Dialog != null)
                Player.Tap("AcceptButton");
        }
        var history = string.Join(", ", _history);
        Assert.True(GameManager.IsReady() && Session.initialized && !Session.savingUser && PlayFabManager.instance.IsClientLoggedIn(), history);
        var points = UserManager.instance.GetUser(GameMode.Default)!.resources["Points"];
        // More than the confirmed points is fine: a save of 6 may have arrived although only 5 was
        // confirmed. An account without a confirmed save counts as 0.
        Assert.True(points >= _confirmed.GetValueOrDefault(PlayFabManager.instance.playFabId!), history);
    }
}
