using Moonforge.Core;

namespace Moonforge.Content;

public sealed class AudioManager : BaseManager<AudioManager>
{
    public void PlayEffect(string clipName, bool loop = false, bool supressWarning = false) { }
}
