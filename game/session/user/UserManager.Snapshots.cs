using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Session;

/// <summary>For developers: keeps a copy of the player's state on the device, one for each game mode, and plays on from it.</summary>
public sealed partial class UserManager
{
    private const string CACHED_USER = "CachedUser";
    private const string CACHED_USER_TIMESTAMP = "CachedUserTimeStamp";

    public void SetCachedUserData(GameMode gameMode = GameMode.None)
    {
        gameMode = Resolve(gameMode);
        if (!EnvironmentManager.instance.developmentMode || GetUser(gameMode) is not { } user)
            return;
        PlayerPrefsHelper.SetString(gameMode + CACHED_USER, UserModel.Serialize(user));
        SetCachedUserDataTimeStamp(gameMode, TimeManager.instance.GetServerTime());
    }

    public UserModel? GetCachedUserData(GameMode gameMode = GameMode.None) => EnvironmentManager.instance.developmentMode
        ? UserModel.Deserialize(PlayerPrefsHelper.GetString(Resolve(gameMode) + CACHED_USER))
        : null;

    /// <summary>Puts the copy in the state's place, for good, and restarts the game.</summary>
    public void LoadCachedUserData(GameMode gameMode = GameMode.None)
    {
        gameMode = Resolve(gameMode);
        if (GetCachedUserData(gameMode) is not { } user)
            return;
        if (gameMode == GameMode.Default)
            SetUser(user);
        else
            UserEventManager.instance.OverrideCurrentEventUserModel(user);
        var game = GameManager.instance;
        SessionManager.instance.SaveUserImmediately(() => game.StartSteps(game.HardRestart(updateDLC: true)), forceSave: true);
    }

    public void ClearCachedUserData(GameMode gameMode = GameMode.None)
    {
        gameMode = Resolve(gameMode);
        PlayerPrefsHelper.SetString(gameMode + CACHED_USER, "");
        SetCachedUserDataTimeStamp(gameMode, 0);
    }

    /// <summary>Server time of the copy; 0 when there is none.</summary>
    public int GetCachedUserDataTimeStamp(GameMode gameMode = GameMode.None) =>
        PlayerPrefsHelper.GetInt(Resolve(gameMode) + CACHED_USER_TIMESTAMP);

    public void SetCachedUserDataTimeStamp(GameMode gameMode, int timestamp) =>
        PlayerPrefsHelper.SetInt(gameMode + CACHED_USER_TIMESTAMP, timestamp, saveImmediately: true);

    /// <summary>None means the mode that is played.</summary>
    private static GameMode Resolve(GameMode gameMode) => gameMode == GameMode.None ? GameManager.instance.gameMode : gameMode;
}
