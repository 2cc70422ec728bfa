using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A resource to craft with. It is the tab of its page.</summary>
public sealed class CraftingResourceCell : ResourceCell
{
    public Toggle? tab;

    protected override void OnCreated()
    {
        base.OnCreated();
        tab?.Changed += isOn =>
        {
            if (isOn)
                OnClick();
        };
    }
}
