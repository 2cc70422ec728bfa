using Halvix;
using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Production;

namespace Moonforge.Session;

/// <summary>The window goes out of sight or closes: what was done is saved, and the town works on by itself.</summary>
public sealed partial class SessionManager
{
    protected override void OnPause(bool paused)
    {
        LogManager.instance.AddBreadcrumb($"{nameof(SessionManager)}:Pause:{paused}");
        Log.Info($"OnPause {paused}", this);
        StartSteps(paused ? Pause() : Resume());
    }

    /// <summary>Lets the program end only once the last change is safe, or can't be made so.</summary>
    protected override void OnQuit()
    {
        Log.Info("OnQuit", this);
        var saving = StartSteps(SaveBeforeQuit());
        Ending.HoldWhile(() => !saving.IsEnded);
    }

    private IEnumerator<Wait> Pause()
    {
        if (IdleManager.instance.initialized)
            IdleManager.instance.Pause();
        // What has changed since a save began would have to wait for the queue, and the machine may fall asleep.
        yield return StartSteps(WaitForSaveComplete());
        if (initialized && GameManager.IsReady())
        {
            PivoraCommonPropsHelper.RefreshCommonPropsInPlayerPrefs();
            yield return StartSteps(SaveUserImmediatelyInternal(null, forceSave: false));
        }
        // The player may be back by now.
        if (FrameLoop.IsPaused)
            PivoraManager.instance.Pause();
    }

    private IEnumerator<Wait> Resume()
    {
        var backend = PlayFabManager.instance;
        PivoraManager.instance.Resume();
        if (backend.IsEnabled())
        {
            // A session that is still to come asks for the time itself.
            if (initialized && !backend.isGetServerTimeRequestPending)
                yield return StartSteps(RefreshServerTime());
            while (backend.isGetServerTimeRequestPending)
                yield return Wait.NextFrame;
        }
        // The window may be out of sight again by now.
        if (FrameLoop.IsPaused)
            yield break;
        if (initialized && IdleManager.instance.initialized)
            IdleManager.instance.Unpause();
        // A film brings its own sound, and gives the game's back at its end.
        if (AdPlatformManager.instance.isShowingFilm)
            yield break;
        var settings = PlayerPrefsManager.instance;
        AudioManager.instance.MuteMusic(settings.muteMusic);
        AudioManager.instance.MuteEffects(settings.muteEffects);
    }

    private IEnumerator<Wait> SaveBeforeQuit()
    {
        if (initialized)
            KeepUntilSaved();
        yield return StartSteps(WaitForSaveComplete());
        if (initialized && GameManager.IsReady())
            PivoraCommonPropsHelper.RefreshCommonPropsInPlayerPrefs();
        // Also in the middle of a restart, which may have begun before the last change was saved.
        yield return StartSteps(initialized ? SaveUserImmediatelyInternal(null, forceSave: true) : SaveUnsaved());
        // The reminders are those of this last state.
        while (NotificationManager.instance.isScheduling)
            yield return Wait.NextFrame;
    }

    /// <summary>Without a connection, the end of the program doesn't wait for the last try.</summary>
    private void KeepUntilSaved()
    {
        if (!PlayFabManager.instance.IsEnabled() || UserManager.instance.GetUser(GameMode.Default) is not { } user)
            return;
        StampSave();
        var save = new CloudSave(user);
        save.Keep();
        save.MarkFailed();
    }
}
