using System.Runtime.InteropServices;
using Moonforge.Core;

namespace Halvix;

/// <summary>Facts of the device and of the build.</summary>
public static class SystemInfoHelper
{
    /// <summary>The game is its phone build on every desktop.</summary>
    public static RunningPlatform platform => RunningPlatform.Android;

    public static string bundleIdentifier { get; } = PlatformBindings.GetBundleIdentifier();

    public static string bundleVersion { get; } = PlatformBindings.GetBundleVersion();

    public static string deviceModel { get; } = $"Desktop {RuntimeInformation.OSArchitecture}";

    public static string operatingSystem => RuntimeInformation.OSDescription;

    /// <summary>In megabytes.</summary>
    public static int systemMemorySize { get; } = (int)(GC.GetGCMemoryInfo().TotalAvailableMemoryBytes >> 20);

    /// <summary>Whether the screen's upper edge can't be used.</summary>
    public static bool CanShowScreenTopBuffer() => CanShowBuffer("top", config => config.SupportTopBuffer(deviceModel));

    public static bool CanShowScreenFooterBuffer() => CanShowBuffer("bottom", config => config.SupportFooterBuffer(deviceModel));

    private static bool CanShowBuffer(string edge, Func<DeviceScreenConfig, bool> isSupported)
    {
        if (ConfigManager.instance.GetConfig<DeviceScreenConfig>() is not { } config)
            return true;
        var isShown = isSupported(config);
        Log.Info($"{deviceModel} has {edge} buffer : {isShown}");
        return isShown;
    }
}
