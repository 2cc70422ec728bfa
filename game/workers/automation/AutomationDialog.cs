using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Prestige;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>
/// What it takes until a building runs by itself: who has to have learned how much, and the price. No way of the game leads
/// here: a building's own dialog says the same, beside its people.
/// </summary>
public sealed class AutomationDialog : BaseDialog
{
    private const string TEXTS = $"{nameof(AutomationDialog)}_";

    public SceneObject? costContainer;
    public Label? costInfoText;
    public Label? unlockButtonText;
    public Button? unlockButton;
    public WorkerAutomationRequierementCellLayout? workerAutomationRequierementsCellLayout;

    public Image? workshop;

    /// <summary>Sleeps in the dark until everybody is ready.</summary>
    public Image? robot;
    public Color asleepColor = Color.White;

    public string? investmentName { get; private set; }

    public PrestigeInvestmentAutomationConfig? automationConfig { get; private set; }

    private static InvestmentManager investments => InvestmentManager.instance;

    private static LocalizationManager texts => LocalizationManager.instance;

    public void Populate(string investmentName)
    {
        this.investmentName = investmentName;
        automationConfig = PrestigeManager.instance.GetActiveInvestmentAutomationConfig(investmentName);
        SetTitleText(texts.GetText(TEXTS + "Header", new Dictionary<string, string> { ["investment"] = investments.GetLocalizedName(investmentName) }));
        workshop?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentPreview_", investmentName);
        workerAutomationRequierementsCellLayout?.PopulateCells(
            [.. (investments.GetWorkersForAutomation(investmentName) ?? []).Select(name => WorkerManager.instance.GetWorkerConfig(name)).OfType<WorkerConfig>()],
            sort: false);
        Refresh();
    }

    public void Refresh()
    {
        var isMet = investments.AreWorkerAutomationRequirementMet(investmentName);
        costContainer?.SetActive(isMet);
        robot?.Color = isMet ? Color.White : asleepColor;
        if (!isMet)
            return;
        var price = automationConfig?.unlockCost ?? 0;
        costInfoText?.Text = texts.GetText(
            TEXTS + (ResourceManager.instance.HasResourceAmount(ResourceName.POINTS, price) ? "EnoughResources_Info" : "NotEnoughResources_Info"),
            new Dictionary<string, string> { ["amount"] = StringUtil.Abbreviate(price, 3, true) });
        unlockButtonText?.Text = texts.GetText(TEXTS + "UnlockButton");
        unlockButton?.Interactable = investments.CanUnlockAutomation(investmentName);
    }

    public void OnUnlockAutomationClick()
    {
        if (investments.CanUnlockAutomation(investmentName))
            investments.UnlockAutomation(investmentName);
        Close();
    }

    protected override void OnCreated()
    {
        WorkerManager.workerLevelUpEvent += OnWorkerLevelUp;
        ResourceManager.resourceAmountModifiedEvent += OnResourceAmountModified;
    }

    protected override void OnDestroyed()
    {
        WorkerManager.workerLevelUpEvent -= OnWorkerLevelUp;
        ResourceManager.resourceAmountModifiedEvent -= OnResourceAmountModified;
    }

    private void OnWorkerLevelUp(string workerName, int level) => Refresh();

    private void OnResourceAmountModified(string resourceName, double delta)
    {
        if (resourceName == ResourceName.POINTS)
            Refresh();
    }
}
