using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Holds the board and what lies around it.</summary>
public sealed class GameboardPanel : BaseBehaviour
{
    public IEnumerator<Wait> Populate()
    {
        yield return Wait.NextFrame;
    }
}
