namespace Moonforge.Content;

/// <summary>How loud the music of the source beside it is.</summary>
public sealed class MusicVolume : Component
{
    public float value = 1;
}
