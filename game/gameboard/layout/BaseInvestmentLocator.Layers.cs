using Moonforge.Engine.Drawing;

namespace Moonforge.Board;

/// <summary>Can raise its building above a dialog and put it back.</summary>
public abstract partial class BaseInvestmentLocator
{
    private const string DIALOG_CANVAS_LAYER_NAME = "UI - Dialog";

    public void DisplayInDialog() => SetRaised(true);

    public void DisplayOnGameBoard() => SetRaised(false);

    /// <summary>On the board the order of the tree does, which keeps the counters and buttons in front of all buildings.</summary>
    private void SetRaised(bool raised)
    {
        if (investmentScenery == null)
            return;
        foreach (var canvas in investmentScenery.Object.GetComponentsBelow<Canvas>(includeInactive: true))
        {
            if (investmentScenery.IsUpgradeExcluded(canvas.Object))
                continue;
            canvas.SortingLayer = DIALOG_CANVAS_LAYER_NAME;
            canvas.OverridesSorting = raised;
        }
    }
}
