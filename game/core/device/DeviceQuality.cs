namespace Halvix;

/// <summary>How much the device can do.</summary>
public enum DeviceQuality
{
    Low,
    Medium,
    High,
    VeryHigh,
}
