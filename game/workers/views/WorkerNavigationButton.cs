using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>The way to the town's people, and how many of them are new.</summary>
public sealed class WorkerNavigationButton : BaseNavigationButton
{
    public SceneObject? newWorkerDisplay;
    public SceneObject? highlightedButtonBackground;
    public Label? newWorkerText;

    public override bool IsDynamicDisplayLinkEnabled() => newWorkerDisplay is { ActiveSelf: true };

    public override void Select()
    {
        base.Select();
        ViewManager.instance.LoadScreen<WorkerScreen>();
    }

    public void ShowNewWorker()
    {
        SetNewWorkerShown(true);
        newWorkerText?.Text = LocalizationManager.instance.GetText("WorkerButton_NewWorker_Label", new Dictionary<string, string>
        {
            ["amount"] = (WorkerManager.instance.GetUnseenWorkers()?.Count ?? 0).ToString(),
        });
    }

    public void ShowDefaultDisplay() => SetNewWorkerShown(false);

    private void SetNewWorkerShown(bool isShown)
    {
        newWorkerDisplay?.SetActive(isShown);
        highlightedButtonBackground?.SetActive(isShown);
        defaultIcon?.SetActive(!isShown);
    }
}
