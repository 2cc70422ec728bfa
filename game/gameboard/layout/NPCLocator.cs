namespace Moonforge.Board;

/// <summary>The place of the level's guest.</summary>
public sealed class NPCLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }
}
