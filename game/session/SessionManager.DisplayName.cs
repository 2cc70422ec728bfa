using Moonforge.Content;
using Moonforge.Platform;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Session;

/// <summary>The name under which others know the player.</summary>
public sealed partial class SessionManager
{
    /// <summary>Others know the player by a new name.</summary>
    public static event Action? displayNameUpdatedEvent;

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
        displayNameUpdatedEvent.Raise();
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
}
