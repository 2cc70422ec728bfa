using Moonforge.Content;
using Moonforge.Engine;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.Core;

/// <summary>
/// Rebuilds the game without leaving it: in place, with a new scene, or for another mode. Each is a routine that callers
/// start here.
/// </summary>
public sealed partial class GameManager
{
    /// <summary>
    /// Counts the alerts and restarts that end whatever start, restart or change of mode is under way. A routine that
    /// finds it changed after a wait ends and changes nothing more.
    /// </summary>
    private static int s_interruptions;

    private bool m_softRestarting;

    public static void InterruptStart() => s_interruptions++;

    /// <summary>Takes the view down. Whoever has to work unseen calls it first, and one of the restarts afterwards.</summary>
    public IEnumerator<Wait> PreRestart()
    {
        ResetProgress();
        if (restarting)
        {
            Log.Warning($"{nameof(GameManager)} is already restarting.", this);
            yield break;
        }
        restarting = true;
        yield return StartSteps(ExecuteManagerActions(ManagerLists.PreReset(useDefaultBackground: true)));
    }

    /// <summary>Lets every manager build its state anew, after a new login when asked. A second one ends the first.</summary>
    public IEnumerator<Wait> SoftRestart(bool resetSession = false)
    {
        // A change of mode builds everything anew by itself.
        if (switchingMode || (!resetSession && !SessionManager.instance.initialized))
            yield break;
        if (m_softRestarting)
            InterruptStart();
        m_softRestarting = true;
        var interruptions = s_interruptions;
        if (!restarting)
            yield return StartSteps(PreRestart());
        if (interruptions != s_interruptions)
            yield break;
        LogManager.instance.AddBreadcrumb($"{nameof(GameManager)}:SoftRestart");
        yield return StartSteps(ExecuteManagerActions(
            resetSession ? [.. ManagerLists.SessionReset, .. ManagerLists.SoftRestart] : ManagerLists.SoftRestart));
        if (interruptions == s_interruptions)
            restarting = m_softRestarting = false;
    }

    /// <summary>Begins the whole game again with a new scene.</summary>
    public IEnumerator<Wait> HardRestart(bool updateDLC = false)
    {
        if (!restarting)
            yield return StartSteps(PreRestart());
        LogManager.instance.AddBreadcrumb($"{nameof(GameManager)}:HardRestart");
        if (updateDLC)
            yield return StartSteps(ExecuteManagerActions(ManagerLists.ContentReset));
        FrameLoop.Reload(GameScene.Build);
    }

    /// <summary>Plays a timed event.</summary>
    public IEnumerator<Wait> SwitchModeToUserEvent(string scheduleName)
    {
        var events = UserEventManager.instance;
        if (!events.CanActivateEvent(scheduleName))
        {
            Log.Warning($"{scheduleName} cannot be activated.", this);
            yield break;
        }
        if (IsSwitchRefused())
            yield break;
        var interruptions = s_interruptions;
        var startTime = TimeManager.instance.GetElapsedTimeInMillis();
        yield return StartSteps(PreSwitchMode(useDefaultBackground: false));
        if (interruptions != s_interruptions)
            yield break;
        events.ActivateEvent(scheduleName);
        if (events.HasActivatedEvent())
        {
            gameMode = GameMode.UserEvent;
            LogManager.instance.AddBreadcrumb($"{nameof(GameManager)}:SwitchModeToUserEvent:{scheduleName}");
        }
        yield return StartSteps(PostSwitchMode());
        if (interruptions == s_interruptions)
            RecordLoadingTime("SwitchModeToUserEvent", TimeManager.instance.GetElapsedTimeInMillis() - startTime);
    }

    /// <summary>Goes back to the main game.</summary>
    public IEnumerator<Wait> SwitchModeToDefault()
    {
        if (IsSwitchRefused())
            yield break;
        var interruptions = s_interruptions;
        var startTime = TimeManager.instance.GetElapsedTimeInMillis();
        yield return StartSteps(PreSwitchMode());
        if (interruptions != s_interruptions)
            yield break;
        if (AssetBundleManager.instance.IsNewDLCVersionAvailable())
        {
            yield return StartSteps(HardRestart(updateDLC: true));
        }
        else
        {
            UserEventManager.instance.DeactivateEvent();
            gameMode = GameMode.Default;
            LogManager.instance.AddBreadcrumb($"{nameof(GameManager)}:SwitchModeToDefault");
            yield return StartSteps(PostSwitchMode());
        }
        if (interruptions == s_interruptions)
            RecordLoadingTime("SwitchModeToDefault", TimeManager.instance.GetElapsedTimeInMillis() - startTime);
    }

    /// <summary>For developers: reads all settings again.</summary>
    public IEnumerator<Wait> DEBUG_ExperimentRestart()
    {
        var interruptions = s_interruptions;
        yield return Wait.Seconds(0.5);
        if (interruptions != s_interruptions)
            yield break;
        ConfigManager.instance.InvalidateCache();
        yield return StartSteps(PreSwitchMode());
        if (interruptions == s_interruptions)
            yield return StartSteps(PostSwitchMode());
    }

    /// <summary>Takes the view down and saves the game that is left.</summary>
    public IEnumerator<Wait> PreSwitchMode(bool useDefaultBackground = true)
    {
        if (IsSwitchRefused())
            yield break;
        var interruptions = s_interruptions;
        TrophyManager.instance.UpdateAchievedTiers();
        restarting = switchingMode = true;
        ResetProgress();
        yield return StartSteps(ExecuteManagerActions(ManagerLists.PreReset(useDefaultBackground)));
        if (interruptions != s_interruptions)
            yield break;
        ViewManager.instance.UpdateLoadingProgress("SaveData_Default");
        var saved = false;
        SessionManager.instance.SaveUserImmediately(() => saved = true, forceSave: true);
        while (!saved && interruptions == s_interruptions)
            yield return Wait.NextFrame;
    }

    /// <summary>Builds the game of the new mode.</summary>
    public IEnumerator<Wait> PostSwitchMode()
    {
        if (!restarting)
        {
            Log.Warning("Cannot switch modes; not restarting.", this);
            yield break;
        }
        var interruptions = s_interruptions;
        yield return StartSteps(ExecuteManagerActions(ManagerLists.SwitchMode));
        if (interruptions != s_interruptions)
            yield break;
        restarting = switchingMode = false;
        yield return Wait.NextFrame;
        if (interruptions == s_interruptions)
            ViewManager.instance.DismissAllInteractiveDoobers();
    }

    private bool IsSwitchRefused()
    {
        if (restarting)
            Log.Warning("Cannot switch modes; already restarting.", this);
        return restarting;
    }

    private void ResetProgress() => currentStep = totalSteps = 0;
}
