namespace Halvix;

/// <summary>Which build this is. The game is the phone build on every desktop, so that all its branches run.</summary>
public static class PlatformUtil
{
    /// <summary>A start setting: lets the game run as in the authoring editor, where the backend may be off.</summary>
    public static bool isEditor { get; set; }

    public static bool isAndroid => true;

    public static bool isIPhone => false;

    public static bool isWeb => false;

    public static bool isMobile => true;

    public static BuildPlatform GetBuildPlatform() => BuildPlatform.Android;
}
