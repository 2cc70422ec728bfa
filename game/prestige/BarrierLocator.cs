using Moonforge.Board;

namespace Moonforge.Prestige;

/// <summary>Where the ice stands behind the gate.</summary>
public sealed class BarrierLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }

    public IEnumerator<Wait> Populate(Gameboard gameboard)
    {
        this.gameboard = gameboard;
        yield return Wait.NextFrame;
    }

    /// <summary>Breaks the ice, and calls back when the ground has to shake.</summary>
    public IEnumerator<Wait> Animate(Action callback, bool immediate)
    {
        yield return Wait.NextFrame;
    }
}
