using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Session;

namespace Moonforge.Tests.Harness;

/// <summary>Base of the tests of game rules: a new player, the server's time set, nothing else started.</summary>
public abstract class GameTest : SceneTest
{
    protected GameTest()
    {
        PlayerPrefsHelper.store = new MemoryDeviceStore();
        LanguageTable.Reset();
        GameManager.quitting = false;
        // It would start the game.
        new SceneObject(nameof(GameManager)).AddComponent<GameManager>().Enabled = false;
        UserManager.instance.SetUser(User);
        TimeManager.instance.SetServerTime(TimeUtil.GetDeviceTime());
    }

    /// <summary>The player's document of the main game.</summary>
    protected UserModel User { get; } = new();

    /// <summary>The server's time now.</summary>
    protected static int Now => TimeManager.instance.GetServerTime();

    /// <summary>Lets time pass in one frame.</summary>
    protected void Pass(double seconds) => Frames(1, seconds);
}
