namespace Moonforge.Engine.Input;

/// <summary>The pointer went down and up on the object.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}
