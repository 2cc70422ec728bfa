namespace Moonforge.Engine.Input;

/// <summary>The pointer moves on during a drag.</summary>
public interface IDrag
{
    void OnDrag(PointerEvent pointer);
}
