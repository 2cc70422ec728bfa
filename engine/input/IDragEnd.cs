namespace Moonforge.Engine.Input;

/// <summary>The pointer was released after a drag.</summary>
public interface IDragEnd
{
    void OnDragEnd(PointerEvent pointer);
}
