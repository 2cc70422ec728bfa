using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Of the toggles below its object, one is on at a time. A tap on it changes nothing.</summary>
public sealed class ToggleGroup : Component
{
    internal void TurnOthersOff(Toggle chosen)
    {
        foreach (var toggle in Object.GetComponentsBelow<Toggle>(includeInactive: true))
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
