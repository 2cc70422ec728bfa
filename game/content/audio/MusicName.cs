namespace Moonforge.Content;

/// <summary>The tracks of music. Settings files hold these names.</summary>
public enum MusicName
{
    None,
    GameboardDefault,
    GameboardSpring,
    GameboardAutumn,
    GameboardWinter,
    Homebase,
    ComicFTUE,
}
