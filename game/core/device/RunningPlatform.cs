namespace Moonforge.Core;

/// <summary>The devices that the game runs on. Settings files hold these names.</summary>
public enum RunningPlatform
{
    None,
    Android,
    IOS,
    Web,
}
