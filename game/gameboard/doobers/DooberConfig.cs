using Moonforge.Engine.Assets;

namespace Moonforge.Board;

/// <summary>A request for sprites that fly to a counter.</summary>
public class DooberConfig
{
    /// <summary>The counter: a resource, or "WorkerCards".</summary>
    public string? name;

    public Sprite? sprite;

    /// <summary>How many sprites fly.</summary>
    public int amount;

    public SceneObject? origin;
}
