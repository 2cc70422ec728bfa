using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>Sound, power, language and account.</summary>
public sealed class SettingsDialog : BaseCellLayoutDialog<SettingOptionCellLayout, SettingOptionCell, SettingOptionCell.CellData>
{
    public const string MUSIC = "Music";
    public const string SOUND_EFFECTS = "SoundEffects";
    public const string LOW_POWER_MODE = "LowPowerMode";
    public const string LOW_PERFORMANCE_MODE = "LowPerformanceMode";
    public const string NOTIFICATIONS = "Notifications";

    /// <summary>The low performance mode changes nothing as long as the buildings hold as few people as now.</summary>
    private static readonly string[] m_settingOptions = [MUSIC, SOUND_EFFECTS, LOW_POWER_MODE];

    public int maxButtonsPerRow = 3;
    public Label? playfabIdLabel;
    public SettingsMoreButtonsCellLayout? settingsMoreCellLayout;
    public Label? privateButtonText;
    public Button? privacyButton;

    private bool m_requireSoftRestart;
    private bool m_cachedIsLowPerformance;
    private string m_privacyUrl = "";

    private static PlayerPrefsManager prefs => PlayerPrefsManager.instance;

    public void Populate(string? origin = null, string? content = null)
    {
        playfabIdLabel?.Text = DescribePlayer();
        PopulateCells([.. m_settingOptions.Select(MakeOption)]);
        MoreButtons.Populate(
            settingsMoreCellLayout,
            [MoreButtons.INBOX_BUTTON, MoreButtons.QPANEL_BUTTON, MoreButtons.LANGUAGE_BUTTON, MoreButtons.SAVE_BUTTON],
            maxButtonsPerRow,
            MoreButtons.Press);
        m_privacyUrl = PivoraManager.instance.GetPrivacyUrl() ?? "";
        privacyButton?.Object.SetActive(m_privacyUrl != "");
        privateButtonText?.Text = LocalizationManager.instance.GetPrefixedText("SettingOption_", "Privacy");
        m_cachedIsLowPerformance = prefs.lowPerformanceMode;
    }

    /// <summary>Whether a row shows "on".</summary>
    public bool GetOptionState(string optionName) => optionName switch
    {
        MUSIC => !prefs.muteMusic,
        SOUND_EFFECTS => !prefs.muteEffects,
        LOW_POWER_MODE => prefs.lowPowerMode,
        LOW_PERFORMANCE_MODE => !prefs.lowPerformanceMode,
        NOTIFICATIONS => !prefs.disableAllNotifications,
        _ => RefuseOption(optionName),
    };

    public void OnOptionButtonClick(string optionName)
    {
        switch (optionName)
        {
            case MUSIC:
                prefs.muteMusic ^= true;
                break;
            case SOUND_EFFECTS:
                prefs.muteEffects ^= true;
                break;
            case LOW_POWER_MODE:
                prefs.lowPowerMode ^= true;
                break;
            case LOW_PERFORMANCE_MODE:
                prefs.lowPerformanceMode ^= true;
                m_requireSoftRestart = true;
                break;
            case NOTIFICATIONS:
                prefs.disableAllNotifications ^= true;
                break;
            default:
                RefuseOption(optionName);
                break;
        }
    }

    public void OnGameNewsButtonClick() => ViewManager.instance.StackDialog<GameNewsDialog>()?.Populate();

    public void OnGameHelpButtonClick() => DialogHelper.DisplayGameHelpDialog();

    public void OnLowPowerModeInfo() => DialogHelper.DisplayAlertDialog(GetLocalizationPrefix() + LOW_POWER_MODE);

    public void OnPrivacyButtonClick()
    {
        if (m_privacyUrl != "")
            Browser.Open(m_privacyUrl);
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        if (!m_requireSoftRestart || prefs.lowPerformanceMode == m_cachedIsLowPerformance)
            return;
        SessionManager.instance.SaveUserImmediately();
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        ViewManager.instance.UnloadActiveScreen();
    }

    private SettingOptionCell.CellData MakeOption(string optionName) => new()
    {
        name = optionName,
        localizedDescription = LocalizationManager.instance.GetPrefixedText("SettingOption_", optionName),
        optionIcon = SpriteManager.instance.LoadPrefixedSprite("SettingOptionIcon_", optionName),
        optionIconOn = SpriteManager.instance.LoadPrefixedSprite("SettingOptionOn_", optionName),
        optionIconOff = SpriteManager.instance.LoadPrefixedSprite("SettingOptionOff_", optionName),
        optionOn = GetOptionState(optionName),
        onOptionButtonClick = OnOptionButtonClick,
        onInfoButtonClick = optionName == LOW_POWER_MODE ? OnLowPowerModeInfo : null,
        isToggle = true,
    };

    private string DescribePlayer()
    {
        var backend = PlayFabManager.instance;
        if (!backend.IsClientLoggedIn())
            return LocalizationManager.instance.GetPrefixedText(GetLocalizationPrefix(), "PlayFabId_NotLoggedIn");
        return string.IsNullOrEmpty(backend.playFabId)
            ? LocalizationManager.instance.GetPrefixedText(GetLocalizationPrefix(), "PlayFabId_IsEmpty")
            : LocalizationManager.instance.GetText("PlayfabId", new Dictionary<string, string> { ["id"] = backend.playFabId });
    }

    private bool RefuseOption(string optionName)
    {
        Log.Warning("Failed to toggle player option; optionName is not " + (string.IsNullOrEmpty(optionName) ? "set" : "supported"), this);
        return false;
    }
}
