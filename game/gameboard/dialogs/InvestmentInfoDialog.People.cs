using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>Who works there, and who could run it alone.</summary>
public sealed partial class InvestmentInfoDialog
{
    public WorkerCellLayout? workerCellLayout;
    public WorkerCell? automationWorkerCell;
    public Label? allWorkersText;
    public Label? totalBonusText;
    public Label? automationRequirementText;

    /// <summary>Amber when somebody is ready.</summary>
    public Image? automationRequirementTextFrame;
    public Sprite? frameCanAutomate;
    public Sprite? frameCannotAutomate;

    public Button? automateButton;
    public Label? automateButtonText;
    public SceneObject? automateButtonIcon;

    /// <summary>Where the guide points: at the button, or at whoever has to learn first.</summary>
    public SceneObject? automateTutorialPointerTarget;
    public SceneObject? workerTutorialPointerTarget;

    private bool m_hasAutomated;

    private static WorkerManager workers => WorkerManager.instance;

    private string? automationWorkerName => investments.GetWorkersForAutomation(investmentName)?.FirstOrDefault();

    public void RefreshWorkerCells()
    {
        if (!workerCellLayout.Exists() || m_investmentConfig?.workers == null)
            return;
        var others = m_investmentConfig.workers.Where(name => name != automationWorkerName)
            .Select(name => workers.GetWorkerConfig(name)).OfType<WorkerConfig>().OrderBy(worker => worker.rarity).ToList();
        workerCellLayout.PopulateCells(others, sort: false);
        var first = workers.GetWorkerConfig(automationWorkerName, suppressDebugLog: true);
        automationWorkerCell?.Object.SetActive(first != null);
        if (first != null)
        {
            automationWorkerCell?.Populate(first);
            others.Add(first);
        }
        var bonus = others.Aggregate(1.0, (product, worker) =>
            product * workers.GetInvestmentProductionMultiplier(worker.rarity, workers.GetWorkerLevel(worker.name)));
        totalBonusText?.Text = StringUtil.Abbreviate(bonus, 3, true) + "x";
        allWorkersText?.Text = Describe("AllWorkersText", "investment", investments.GetLocalizedName(investmentName));
    }

    public void RefreshAutomation()
    {
        var isAutomated = investments.IsAutomationUnlocked(investmentName);
        automateButton?.Object.SetActive(!isAutomated);
        if (automationWorkerName is not { } worker)
            return;
        var isReady = isAutomated || investments.AreWorkerAutomationRequirementMet(investmentName);
        var isHere = workers.GetWorkerLevel(worker) > 0;
        automationRequirementTextFrame?.Sprite = isReady ? frameCanAutomate : frameCannotAutomate;
        automationRequirementText?.Text = texts.GetText(
            TEXTS + (isAutomated ? "AutomatedText" : "AutomationRequirementText_" + (isReady ? "Met" : isHere ? "Unmet" : "Absent")),
            new Dictionary<string, string>
            {
                ["workerName"] = texts.GetPrefixedText("WorkerName_", worker),
                ["workerLevel"] = investments.GetWorkerLevelForAutomation(worker).ToString(),
            });
        var price = investments.GetAutomationUnlockCost(investmentName);
        automateButton?.Interactable = investments.CanUnlockAutomation(investmentName);
        automateButtonText?.Text = price > 0 ? StringUtil.Abbreviate(price, 3, true) : texts.GetText("Free");
        automateButtonIcon?.SetActive(price > 0);
    }

    public void OnAutomateButtonClick()
    {
        if (!IsTooEarlyToBuy())
            TryAutomate();
    }

    public void TryAutomate()
    {
        if (!investments.CanUnlockAutomation(investmentName))
            return;
        AudioManager.instance.PlayEffect("Investment_Hire");
        investments.UnlockAutomation(investmentName);
        m_hasAutomated = true;
        RefreshAutomation();
        RefreshWorkerCells();
    }
}
