namespace Moonforge.Board;

/// <summary>A way across the board for those who bring offers.</summary>
public sealed class FlyoverPath : Component
{
    public SceneObject? start;
    public SceneObject? end;
}
