/*
 * Offers a fixed list of time jumps, one cell each, under a header with the time travelled so far.
 * Populate builds both in development mode and otherwise closes the dialog. A clicked cell makes
 * the jump itself, then calls OnCellClicked, which only closes the dialog.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Hud;

/// <summary>For developers only: the game goes on as if that much time had passed.</summary>
public sealed class TimeTravelDialog : BaseCellLayoutDialog<TimeTravelCellLayout, TimeTravelCell, TimeTravelCell.CellData>
{
    /// <summary>
    /// In seconds, ascending: 1800 is half an hour, 86400 a day, 31536000 a year of 365 days.
    /// </summary>
    public static readonly int[] DURATIONS = [1800, 3600, 7200, 14400, 28800, 86400, 604800, 2592000, 15552000, 31536000];

    public Label? headerText;

    public void Populate()
    {
        if (!EnvironmentManager.instance.developmentMode)
        {
            Close(skipTween: true);
            return;
        }
        headerText?.Text = "Time Travel: " + LocalizationManager.instance.FormatTime(TimeManager.instance.GetTimeTravelDuration());
        PopulateCells([.. DURATIONS.Select(duration => new TimeTravelCell.CellData { duration = duration, clickListener = OnCellClicked })]);
    }

    public void OnCellClicked() => Close();
}
