namespace Moonforge.Engine.Input;

/// <summary>The pointer that went down on the object was released, wherever it is, or became a drag.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}
