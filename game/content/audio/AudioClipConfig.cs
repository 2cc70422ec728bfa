using Moonforge.Core;

namespace Moonforge.Content;

/// <summary>How one sound effect is played.</summary>
public class AudioClipConfig
{
    /// <summary>As the game asks for it.</summary>
    public string name = "";

    /// <summary>The sound's own name.</summary>
    [SoundName]
    public string clip = "";

    public float volume = 1;

    public float pitchOffset;

    /// <summary>The pitch of each play lies up to this much above or below.</summary>
    public float pitchRange;

    /// <summary>Seconds that have to pass before it is played again.</summary>
    public float minimumDelay;
}
