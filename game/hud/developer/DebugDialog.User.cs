using Moonforge.Core;
using Moonforge.Prestige;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>What can be done with the player's state.</summary>
public sealed partial class DebugDialog
{
    private static Dictionary<string, Action> UserActions => new()
    {
        ["DebugUser_Reset_Homebase"] = HomebaseManager.instance.CleanHomebaseModel,
        ["DebugUser_Reset"] = SessionManager.instance.ResetUser,
        ["DebugUser_ResetCurrentLevel"] = PrestigeManager.instance.TryResetLevel,
        ["DebugUser_ResetStateTrue"] = () => UserManager.instance.SetFlag("HasResetLevel", false, GameMode.Default),
        ["DebugUser_CahceData"] = () => UserManager.instance.SetCachedUserData(),
        ["DebugUser_LoadCachedData"] = () => UserManager.instance.LoadCachedUserData(),
        ["DebugUser_ClearCachedData"] = () => UserManager.instance.ClearCachedUserData(),
        ["DebugUser_SkipFtue"] = TutorialManager.instance.SkipFTUE,
        ["DebugUser_TriggerComic"] = () => DialogHelper.DisplayComicDialog<ComicTwoDialog>(new()),
        ["DebugUser_TimeTravel"] = () => ViewManager.instance.StackDialog<TimeTravelDialog>()?.Populate(),
        ["DebugUser_PlayerPrefs"] = () => ViewManager.instance.StackDialog<PlayerPrefsDialog>(),
    };
}
