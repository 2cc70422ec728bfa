using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Text;

/// <summary>Tells which link was tapped in the label beside it. Without it, taps go to what lies around the label.</summary>
public sealed class TextLinks : Component, IPointerClick
{
    /// <summary>What code wants to be called with a tapped link's id.</summary>
    public Action<string>? Clicked { get; set; }

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        if (GetComponent<Label>()?.LinkAt(pointer.PlaceIn(Object)) is { } link)
            Clicked.Raise(link);
    }
}
