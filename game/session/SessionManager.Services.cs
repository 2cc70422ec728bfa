using Moonforge.Content;
using Moonforge.Platform;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>Smaller things that others ask of the session.</summary>
public sealed partial class SessionManager
{
    /// <summary>Counts that last as long as the program runs.</summary>
    private readonly Dictionary<string, int> sessionCounters = [];

    public int GetSessionCounter(string? counterName) => sessionCounters.GetValueOrDefault(counterName ?? "");

    public void SetSessionCounter(string? counterName, int counterValue)
    {
        if (!string.IsNullOrEmpty(counterName))
            sessionCounters[counterName] = counterValue;
    }

    public void IncrementSessionCounter(string? counterName) => SetSessionCounter(counterName, GetSessionCounter(counterName) + 1);

    public string? GetDisplayName() => PlayFabManager.instance.accountInfo?.DisplayName;

    public bool HasDisplayName() => !string.IsNullOrEmpty(GetDisplayName());

    /// <summary>Keeps the name on the backend equal to the publisher account's. A guest keeps the name it has.</summary>
    public void UpdateDisplayName()
    {
        var backend = PlayFabManager.instance;
        if (backend.accountInfo is { PivoraUserName: { Length: > 0 } userName } account && account.DisplayName != userName)
            backend.StartSteps(backend.UpdateUserTitleDisplayName(userName, OnUpdateDisplayNameResult));
    }

    public void OnUpdateDisplayNameResult(string displayName)
    {
        if (PlayFabManager.instance.accountInfo is { } account)
            account.DisplayName = displayName;
    }

    /// <summary>Invites the player to sign in, which also gives a name.</summary>
    public void DisplayUpdateDisplayNameConfirmationDialog() => DialogHelper.DisplayNarratorConfirmDialog(new()
    {
        messageText = LocalizationManager.instance.GetPrefixedText("ConfirmMessage_", "UpdateDisplayName"),
        acceptButtonText = LocalizationManager.instance.GetText("Login"),
        acceptButtonIconSprite = SpriteManager.instance.LoadSprite("pivora_button"),
        cancelButtonText = LocalizationManager.instance.GetText("Later"),
        narratorOptions = CommonNarrator.OSMER_NEUTRAL,
        acceptButtonCallback = PivoraManager.instance.ShowRegistrationBox,
    });

    /// <summary>Whether the backend lets experiments run. It does unless it says no.</summary>
    public bool IsRemoteABTestingEnabled()
    {
        var titleData = PlayFabManager.instance.titleData;
        return !PlayFabManager.instance.IsEnabled()
            || !bool.TryParse(titleData?.GetValueOrDefault("EnableRemoteABTesting"), out var isEnabled)
            || isEnabled;
    }
}
