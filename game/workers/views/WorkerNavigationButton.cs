using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Hud;

namespace Moonforge.Workers;

/// <summary>The way to the town's people, and how many of them are new.</summary>
public sealed class WorkerNavigationButton : BaseNavigationButton
{
    public SceneObject? newWorkerDisplay;
    public SceneObject? highlightedButtonBackground;
    public Label? newWorkerText;

    public override string screenName => nameof(WorkerScreen);

    public void ShowNewWorker()
    {
        Show("NewWorker");
        newWorkerText?.Text = LocalizationManager.instance.GetText("WorkerButton_NewWorker_Label", new Dictionary<string, string>
        {
            ["amount"] = (WorkerManager.instance.GetUnseenWorkers()?.Count ?? 0).ToString(),
        });
    }

    public void ShowDefaultDisplay() => Show(DEFAULT_DISPLAY);

    private void Show(string displayType)
    {
        this.displayType = displayType;
        newWorkerDisplay?.SetActive(IsDynamicDisplayLinkEnabled());
        highlightedButtonBackground?.SetActive(IsDynamicDisplayLinkEnabled());
    }
}
