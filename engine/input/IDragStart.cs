namespace Moonforge.Engine.Input;

/// <summary>The pointer went down on the object, or on something in it, and began to move.</summary>
public interface IDragStart
{
    void OnDragStart(PointerEvent pointer);
}
