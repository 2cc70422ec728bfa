using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;

namespace Moonforge.Views;

/// <summary>A tab, and the panel that is in view while it is selected.</summary>
public sealed class TabCell : IconAndLabelCell
{
    public Button? button;

    /// <summary>Lies over the tabs that aren't selected.</summary>
    public Image? shadowImage;

    private bool m_selected;

    public event Action<TabCell>? clickEvent;

    public SceneObject? panel { get; private set; }

    public bool selected
    {
        get => m_selected;
        set
        {
            m_selected = value;
            SetInteractable(button, !value);
            shadowImage?.Object.SetActive(!value);
            panel?.SetActive(value);
        }
    }

    public override void Populate(IconAndLabelCell.CellData data)
    {
        base.Populate(data);
        panel = (data as CellData)?.panel;
        ShowIconIfSet();
    }

    public void OnClick() => clickEvent.Raise(this);

    public new sealed class CellData : IconAndLabelCell.CellData
    {
        public SceneObject? panel;
    }
}
