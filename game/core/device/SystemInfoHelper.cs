namespace Moonforge.Core;

/// <summary>Facts of the device and of the build.</summary>
public static class SystemInfoHelper
{
    /// <summary>The game is its phone build on every desktop.</summary>
    public static RunningPlatform platform => RunningPlatform.Android;
}
