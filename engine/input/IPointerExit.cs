namespace Moonforge.Engine.Input;

/// <summary>The pointer that went down on the object slid off it.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
