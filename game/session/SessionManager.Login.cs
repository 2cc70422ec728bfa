using Moonforge.Core;
using Moonforge.Platform;
using Moonforge.Tutorials;

namespace Moonforge.Session;

/// <summary>Which account the player comes in with, and what happens when that changes.</summary>
public sealed partial class SessionManager
{
    /// <summary>The way from the device's own account into the publisher's.</summary>
    private sealed class Migration
    {
        /// <summary>The device's account, when its state has not been carried over yet.</summary>
        public string? anonCustomId { get; set; }

        public bool linked { get; set; }
    }

    private IEnumerator<Wait> Login(Migration migration)
    {
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        if (publisher.isGuest)
        {
            yield return backend.StartSteps(backend.LoginWithCustomId(GetGuid(createIfNullOrEmpty: true), createAccount: true));
            if (backend.loginError == null)
                DetectLogout();
            yield break;
        }

        userLoggedOutOfQiro = false;
        var guid = GetGuid();
        if (guid != "" && !PlayerPrefsHelper.GetBool(ANON_GUID_DATA_PROCESSED + guid))
        {
            migration.anonCustomId = guid;
            yield return backend.StartSteps(backend.LoginWithCustomId(guid, createAccount: true));
            // Going on would strand the guest's progress.
            if (backend.loginError != null)
                yield break;
        }
        yield return backend.StartSteps(backend.LoginWithPivora(
            publisher.userId.ToString(), publisher.authToken ?? "", createAccount: migration.anonCustomId == null));
        if (migration.anonCustomId == null || !IsAccountMissing(backend.loginError) || string.IsNullOrEmpty(backend.playFabId))
            yield break;
        yield return backend.StartSteps(backend.LinkPivora(
            publisher.userId.ToString(),
            publisher.authToken ?? "",
            () =>
            {
                migration.linked = true;
                OnLinkPivoraSuccess();
            },
            OnLinkPivoraError));
    }

    /// <summary>An account that wasn't there is no failure once the device's account has become it.</summary>
    private static bool IsLoginFailure(Migration migration) =>
        PlayFabManager.instance.loginError is { } error && !(migration.linked && IsAccountMissing(error));

    private static bool IsAccountMissing(PlayFabError? error) =>
        error?.Error is PlayFabErrorCode.AccountNotFound or PlayFabErrorCode.UserisNotValid;

    /// <summary>Notes that the last session was signed in and this one is a guest's.</summary>
    private void DetectLogout()
    {
        var priorContext = PlayerPrefsHelper.GetString(LAST_KNOWN_AUTH_CONTEXT);
        if (priorContext != nameof(AuthContext.Pivora))
            return;
        LogManager.instance.SendLog("SessionChangeInAuthContext", Environment.StackTrace, LogType.Error, new()
        {
            ["authContext"] = PlayFabManager.instance.authContext.ToString(),
            ["authId"] = Mask(GetGuid()),
            ["priorAuthContext"] = priorContext,
            ["priorAuthId"] = Mask(PlayerPrefsHelper.GetString(LAST_KNOWN_AUTH_ID)),
        });
        userLoggedOutOfQiro = true;
    }

    private void OnPivoraGameAuthChanged()
    {
        Log.Info("OnPivoraGameAuthChanged");
        var publisher = PivoraManager.instance;
        var backend = PlayFabManager.instance;
        if (backend.authContext == AuthContext.Pivora)
        {
            SaveAndRestartSession(forceDLCUpdate: false);
        }
        else if (backend.authContext == AuthContext.CustomId && publisher.isGuest)
        {
            Log.Warning("Auth changed but user is still a guest.", this);
        }
        else if (backend.authContext == AuthContext.CustomId)
        {
            PivoraManager.PanelClosedListeners -= OnPivoraPanelClosedListener;
            if (backend.isLinkPivoraRequestPending)
            {
                Log.Warning("Link request is pending.", this);
                return;
            }
            backend.StartSteps(backend.LinkPivora(
                publisher.userId.ToString(), publisher.authToken ?? "", OnLinkPivoraSuccess, OnLinkPivoraError));
        }
    }

    /// <summary>From now on the publisher account alone opens the player's account.</summary>
    private void OnLinkPivoraSuccess()
    {
        Log.Info("OnLinkPivoraSuccess");
        var backend = PlayFabManager.instance;
        if (backend.customId != null)
            backend.StartSteps(backend.UnlinkCustomId(backend.customId));
        SetGuid();
        RememberAuthentication();
    }

    private void OnLinkPivoraError(PlayFabError error)
    {
        Log.Info($"OnLinkPivoraError {error.Error}");
        if (error.Error == PlayFabErrorCode.LinkedAccountAlreadyClaimed && s_restartsWithoutSession == 0)
            SaveAndRestartSession(forceDLCUpdate: true);
        else
            StartSteps(HandlePlayFabError(error));
    }

    private void OnPivoraPanelClosedListener()
    {
        PivoraManager.PanelClosedListeners -= OnPivoraPanelClosedListener;
        TutorialManager.instance.TryTriggerFTUE();
    }
}
