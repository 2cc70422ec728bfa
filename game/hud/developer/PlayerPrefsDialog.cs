/*
 * Shows three stored settings and the player's backend id, and lets the settings be flipped.
 * OnStart closes the dialog at once outside development mode, and otherwise fills the labels. Each
 * toggle handler writes straight to PlayerPrefsManager and then calls Refresh, which reads all
 * three values back, so the labels show what the manager holds and no copy is kept here.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>For developers only: what the device keeps, and who the backend takes the player for.</summary>
public sealed class PlayerPrefsDialog : BaseDialog
{
    public Label? bgmText;
    public Label? sfxText;
    public SceneObject? lowPowerModeContainer;
    public Label? lowPowerModeText;
    public Label? playFabInfo;

    public void Refresh()
    {
        var prefs = PlayerPrefsManager.instance;
        bgmText?.Text = $"muteMusic: {prefs.muteMusic}";
        sfxText?.Text = $"muteEffects: {prefs.muteEffects}";
        lowPowerModeText?.Text = $"lowPowerMode: {prefs.lowPowerMode}";
    }

    public void OnMuteBGMToggle()
    {
        // XOR with true flips the flag: true becomes false, false becomes true.
        PlayerPrefsManager.instance.muteMusic ^= true;
        Refresh();
    }

    public void OnMuteSFXToggle()
    {
        PlayerPrefsManager.instance.muteEffects ^= true;
        Refresh();
    }

    public void OnLowPowerModeToggle()
    {
        PlayerPrefsManager.instance.lowPowerMode ^= true;
        Refresh();
    }

    public void OnLowPowerModeInfo() => DialogHelper.DisplayAlertDialog(
        LocalizationManager.instance.GetText("LowPowerMode"), LocalizationManager.instance.GetText("LowPowerModeInfo"));

    protected override void OnStart()
    {
        if (!EnvironmentManager.instance.developmentMode)
        {
            Close(skipTween: true);
            return;
        }
        Refresh();
        lowPowerModeContainer?.SetActive(!QualitySettingsHelper.IsLowEndDevice());
        var backend = PlayFabManager.instance;
        // The login is checked first, so the id is read only for a logged-in client; a null or
        // empty id is replaced by a message.
        var id = !backend.IsClientLoggedIn() ? LocalizationManager.instance.GetText("PlayFabNotLoggedIn")
            : string.IsNullOrEmpty(backend.playFabId) ? LocalizationManager.instance.GetText("PlayFabIdIsEmpty")
            : backend.playFabId;
        playFabInfo?.Text = LocalizationManager.instance.GetText("PlayFabInfo", new Dictionary<string, string> { ["id"] = id });
    }
}
