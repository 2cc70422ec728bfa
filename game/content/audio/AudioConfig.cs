namespace Moonforge.Content;

/// <summary>The sound effects that the game can play.</summary>
public class AudioConfig
{
    public List<AudioClipConfig> clips = [];
}
