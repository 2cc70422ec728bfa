namespace Moonforge.Board;

/// <summary>How far in front of its neighbours a canvas of the board lies.</summary>
public sealed class SortingLayerValue : Component
{
    public int value;
}
