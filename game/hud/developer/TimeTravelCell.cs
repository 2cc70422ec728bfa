/*
 * Shows one duration as formatted text and, when clicked, moves the game's time on by it. Populate
 * must have supplied the data before a click can be handled.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>A jump into the future.</summary>
public sealed class TimeTravelCell : BaseCell<TimeTravelCell.CellData>
{
    public Label? labelText;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        labelText?.Text = LocalizationManager.instance.FormatTime(data.duration);
    }

    public void OnClick()
    {
        TimeManager.instance.TimeTravel(data!.duration);
        // Runs after the jump, so the listener already finds the time moved.
        data.clickListener?.Invoke();
    }

    public sealed class CellData : ICellData
    {
        public int duration;
        public Action? clickListener;

        public string? GetId() => duration.ToString();
    }
}
