namespace Moonforge.Core;

/// <summary>The device models whose screens have an edge that can't be used.</summary>
public class DeviceScreenConfig
{
    public HashSet<string>? topBuffer;

    public HashSet<string>? bottomBuffer;

    public bool SupportTopBuffer(string deviceModel) => topBuffer?.Contains(deviceModel) == true;

    public bool SupportFooterBuffer(string deviceModel) => bottomBuffer?.Contains(deviceModel) == true;
}
