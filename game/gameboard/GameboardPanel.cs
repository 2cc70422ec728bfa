using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Holds the board and what lies around it.</summary>
public sealed class GameboardPanel : BaseBehaviour
{
    public IEnumerator<Wait> Populate()
    {
        AudioManager.instance.PlayMusic(MusicName.GameboardDefault);
        yield return Wait.NextFrame;
    }
}
