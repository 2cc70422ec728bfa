using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Of the toggles below its object, only one is on at a time.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether a tap on the one that is on turns it off.</summary>
    public bool AllowsNone { get; set; }

    internal void TurnOthersOff(Toggle chosen)
    {
        foreach (var toggle in Object.GetComponentsBelow<Toggle>(includeInactive: true))
        {
            if (toggle != chosen)
                toggle.IsOn = false;
        }
    }
}
