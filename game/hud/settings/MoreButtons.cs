using Moonforge.Content;
using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>What the round buttons of the settings and of the "More" screen look like and do.</summary>
internal static class MoreButtons
{
    public const string SAVE_BUTTON = "SaveButton";
    public const string INBOX_BUTTON = "InboxButton";
    public const string SETTINGS_BUTTON = "SettingsButton";
    public const string QPANEL_BUTTON = "QPanelButton";
    public const string LANGUAGE_BUTTON = "LanguageButton";
    public const string DEBUG_BUTTON = "DebugButton";

    /// <summary>Puts the buttons into rows, in development with one for developers at the end.</summary>
    public static void Populate(
        SettingsMoreButtonsCellLayout? layout, IEnumerable<string> buttonNames, int maxButtonsPerRow, Action<SettingsMoreCell> onClick)
    {
        string[] debugButtonNames = EnvironmentManager.instance.developmentMode ? [DEBUG_BUTTON] : [];
        var buttons = buttonNames.Concat(debugButtonNames).Select(name => new SettingsMoreCell.CellData
        {
            name = name,
            lableText = LocalizationManager.instance.HasPrefixedText("ButtonText_", name)
                ? LocalizationManager.instance.GetPrefixedText("ButtonText_", name)
                : null,
            icon = SpriteManager.instance.LoadPrefixedSprite("ButtonIcon_", name),
            onUpdate = OnMoreButtonUpdate,
            onClick = onClick,
        });
        layout?.PopulateCells(
            [.. buttons.Chunk(maxButtonsPerRow).Select(row => new SettingsMoreButtonsCell.CellData { moreButtonCellDatas = [.. row] })],
            sort: true);
    }

    /// <summary>The name of a pressed button, or null with a warning.</summary>
    public static string? FindName(SettingsMoreCell? moreButton)
    {
        if (!moreButton.Exists())
            Log.Warning("Failed to get OnMoreButtonClick; moreButton is not set");
        else if (moreButton.data == null)
            Log.Warning("Failed to get OnMoreButtonClick; data is not set", moreButton);
        else if (moreButton.data.name == "")
            Log.Warning("Failed to get OnMoreButtonClick; name is not set", moreButton);
        else
            return moreButton.data.name;
        return null;
    }

    /// <summary>Does what a button does wherever it stands.</summary>
    public static void Press(SettingsMoreCell moreButton)
    {
        switch (FindName(moreButton))
        {
            case null:
                break;
            case INBOX_BUTTON:
                ViewManager.instance.StackDialog<InboxDialog>()?.Populate();
                break;
            case SAVE_BUTTON:
                Save();
                break;
            case QPANEL_BUTTON:
                PivoraManager.instance.ShowRegistrationBox();
                break;
            case LANGUAGE_BUTTON:
                DialogHelper.DisplayLanguageSelectDialog();
                break;
            case DEBUG_BUTTON:
                ViewManager.instance.StackDialog<DebugDialog>(hideCurrentDialog: true)?.Populate();
                break;
            default:
                Log.Warning($"Failed to process OnMoreButtonClick; name {moreButton.Object.Name} is not supported", moreButton);
                break;
        }
    }

    private static void Save()
    {
        if (SessionManager.instance.savingUser)
            return;
        if (PlayFabManager.instance.initialized && PlayFabManager.instance.IsClientLoggedIn())
            SessionManager.instance.SaveUserImmediately();
        else
            DialogHelper.DisplayAlertDialog("CloudSave_NotLoggedIn");
    }

    private static void OnMoreButtonUpdate(SettingsMoreCell moreButton)
    {
        if (moreButton.data?.name != SAVE_BUTTON)
            return;
        var time = TimeUtil.FormatCalendarRemaining((int)SessionManager.instance.GetTimeSinceLastSave(), leadingZeros: false);
        moreButton.lableText = LocalizationManager.instance.GetText(
            SAVE_BUTTON + (SessionManager.instance.savingUser ? "_Saving" : "_LastSave"),
            new Dictionary<string, string> { ["time"] = time == "" ? "0s" : time });
        moreButton.buttonText?.Object.SetActive(true);
    }
}
