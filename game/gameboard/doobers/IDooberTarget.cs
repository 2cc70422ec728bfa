namespace Moonforge.Board;

/// <summary>Something on screen to which rewards fly.</summary>
public interface IDooberTarget
{
    /// <summary>Where things of this name land: a resource, or "WorkerCards".</summary>
    bool TryGetDooberTarget(string dooberName, out SceneObject? target);
}
