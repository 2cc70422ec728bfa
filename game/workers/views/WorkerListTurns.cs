using Moonforge.Engine.UI;

namespace Moonforge.Workers;

/// <summary>Keeps a scrolled list of workers lively: those in view who deserve a look take turns to ask for it.</summary>
public sealed class WorkerListTurns : Component
{
    private const float STEP = 0.3f;
    private const float PAUSE = 2.5f;

    public WorkerCellLayout? cellLayout;

    protected override void OnEnabled() => StartSteps(TakeTurns());

    private IEnumerator<Wait> TakeTurns()
    {
        while (true)
        {
            yield return Wait.Seconds(PAUSE);
            foreach (var panel in GetPanelsInView())
            {
                if (panel.Exists() && panel.AskForLook())
                    yield return Wait.Seconds(STEP);
            }
        }
    }

    private WorkerPanel[] GetPanelsInView() => GetComponent<ScrollView>()?.Viewport is not { } view
        ? []
        : [.. (cellLayout?.GetCells() ?? []).Select(cell => cell.workerPanel).OfType<WorkerPanel>()
            .Where(panel => view.LocalRect.Contains(view.ToLocal(panel.Object.Position)))];
}
