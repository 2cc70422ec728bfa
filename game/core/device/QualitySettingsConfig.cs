namespace Halvix;

/// <summary>Which device can do how much: by its model, else by its memory in megabytes.</summary>
public class QualitySettingsConfig
{
    public int LowMemDeviceThreshold;

    public int MedMemDeviceThreshold;

    public int HighMemDeviceThreshold;

    public Dictionary<string, DeviceQuality>? Android;

    public Dictionary<string, DeviceQuality>? IPhonePlayer;
}
