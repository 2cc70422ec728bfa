using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Platform;

namespace Moonforge.Session;

/// <summary>The device's settings. Each is stored at once, and told to who it concerns.</summary>
public sealed class PlayerPrefsManager : BaseManager<PlayerPrefsManager>
{
    private readonly Lock m_lock = new();
    private (string key, string value)? m_commonPropToSet;

    public bool muteMusic
    {
        get => PlayerPrefsHelper.GetBool("MuteMusic");
        set
        {
            Set("MuteMusic", value);
            AudioManager.instance.MuteMusic(value);
        }
    }

    public bool muteEffects
    {
        get => PlayerPrefsHelper.GetBool("MuteEffects");
        set
        {
            Set("MuteEffects", value);
            AudioManager.instance.MuteEffects(value);
        }
    }

    public bool lowPowerMode
    {
        get => PlayerPrefsHelper.GetBool("LowPowerMode");
        set
        {
            Set("LowPowerMode", value);
            PerformanceManager.instance.UpdateFPS();
        }
    }

    public bool introDisplayed
    {
        get => PlayerPrefsHelper.GetBool("IntroDisplayed");
        set => Set("IntroDisplayed", value);
    }

    public bool disableAllNotifications
    {
        get => PlayerPrefsHelper.GetBool("LocalNotificationsDisabled");
        set
        {
            Set("LocalNotificationsDisabled", value);
            NotificationManager.instance.DisableAllNotifications(value);
        }
    }

    public bool lowPerformanceMode
    {
        get => PlayerPrefsHelper.GetBool("LowPerformanceMode");
        set => Set("LowPerformanceMode", value);
    }

    public bool resetLevel
    {
        get => PlayerPrefsHelper.GetBool("UserResetLevel", 1);
        set => Set("UserResetLevel", value);
    }

    /// <summary>
    /// Keeps a text from the next frame on. May be called from any thread; the last call counts. It changes with every
    /// analytics event, so it goes along with the next save.
    /// </summary>
    public void SetCommonPropsOnMainThread(string key, string value)
    {
        lock (m_lock)
            m_commonPropToSet = (key, value);
    }

    protected override void OnUpdate()
    {
        (string key, string value)? pending;
        lock (m_lock)
        {
            pending = m_commonPropToSet;
            m_commonPropToSet = null;
        }
        if (pending is { key.Length: > 0, value.Length: > 0 } pair)
            PlayerPrefsHelper.SetString(pair.key, pair.value);
    }

    private static void Set(string key, bool value) => PlayerPrefsHelper.SetBool(key, value, saveImmediately: true);
}
