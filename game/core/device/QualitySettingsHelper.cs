using Moonforge.Core;

namespace Halvix;

/// <summary>Tells how much the device can do; found out once.</summary>
public static class QualitySettingsHelper
{
    private static QualitySettingsConfig? m_config;
    private static DeviceQuality? m_currentDeviceQuality;

    public static DeviceQuality DetectQualitySettings() => GetCurrentDeviceQuality();

    public static DeviceQuality GetCurrentDeviceQuality() => m_currentDeviceQuality ??= GetDeviceQualityForAndroid();

    /// <summary>Low-end devices get fewer frames and no flourishes.</summary>
    public static bool IsLowEndDevice() => GetCurrentDeviceQuality() == DeviceQuality.Low;

    public static DeviceQuality GetDeviceQualityForAndroid() => GetDeviceQuality(config => config.Android);

    public static DeviceQuality GetDeviceQualityForIOS() => GetDeviceQuality(config => config.IPhonePlayer);

    public static QualitySettingsConfig? GetQualitySettingsConfig() =>
        m_config ??= ConfigManager.instance.GetConfig<QualitySettingsConfig>("quality", "quality_settings");

    /// <summary>The tier of a device with so many megabytes.</summary>
    internal static DeviceQuality GetQualityBasedOnAvailableMemory(QualitySettingsConfig config, int memory)
    {
        if (memory < config.LowMemDeviceThreshold)
            return DeviceQuality.Low;
        if (memory < config.MedMemDeviceThreshold)
            return DeviceQuality.Medium;
        return memory < config.HighMemDeviceThreshold ? DeviceQuality.High : DeviceQuality.VeryHigh;
    }

    internal static void Reset()
    {
        m_config = null;
        m_currentDeviceQuality = null;
    }

    private static DeviceQuality GetDeviceQuality(Func<QualitySettingsConfig, Dictionary<string, DeviceQuality>?> getModels)
    {
        if (GetQualitySettingsConfig() is not { } config)
            return DeviceQuality.Low;
        return getModels(config)?.TryGetValue(SystemInfoHelper.deviceModel, out var quality) == true
            ? quality
            : GetQualityBasedOnAvailableMemory(config, SystemInfoHelper.systemMemorySize);
    }
}
