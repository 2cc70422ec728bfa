namespace Moonforge.Views;

/// <summary>An icon with a text, and a button where somebody waits for the tap.</summary>
public class ButtonIconLabelCell : IconAndLabelCell
{
    public SceneObject? buttonContainer;

    public event Action<ButtonIconLabelCell>? clickEvent;

    public override void Populate(IconAndLabelCell.CellData data)
    {
        base.Populate(data);
        clickEvent = (data as CellData)?.clickEvent;
        ShowIconIfSet();
        buttonContainer?.SetActive(clickEvent != null);
    }

    public void OnClick() => clickEvent.Raise(this);

    public new sealed class CellData : IconAndLabelCell.CellData
    {
        /// <summary>What the caller wants to find again when the button is pressed.</summary>
        public object? data;
        public Action<ButtonIconLabelCell>? clickEvent;
    }
}
