using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>Something that the player can use, and that can be locked, alone or with the groups around it.</summary>
public abstract class Control : Component
{
    /// <summary>The control's own lock; see <see cref="IsUsable"/>.</summary>
    public bool Interactable { get; set => Set(ref field, value); } = true;

    /// <summary>Not locked itself, nor by a group around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!Interactable || !IsActiveAndEnabled)
                return false;
            for (var at = Object; at != null; at = at.Parent)
            {
                if (at.GetComponent<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            }
            return true;
        }
    }

    private void Set(ref bool field, bool value) => field = value;
}
