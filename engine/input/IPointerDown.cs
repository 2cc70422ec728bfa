namespace Moonforge.Engine.Input;

/// <summary>The pointer went down on the object, or on something in it.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}
