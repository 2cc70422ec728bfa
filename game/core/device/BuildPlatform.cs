namespace Halvix;

/// <summary>The players that the game is built for. Content addresses and title-data keys hold their names.</summary>
public enum BuildPlatform
{
    None,
    Standalones,
    IOS,
    Android,
    WP8,
    WebGL,
}
