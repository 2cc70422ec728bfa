using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Workers;

/// <summary>Somebody who is to run a building alone, with what they still have to learn for it.</summary>
public sealed class AutomationWorkerPanel : BaseBehaviour
{
    private const string TEXTS = $"{nameof(AutomationDialog)}_";

    public Label? workerName;
    public WorkerLocator? workerLocator;
    public Label? requirementInfoText;
    public Button? requirementInfoButton;
    public Label? requirementButtonText;
    public SceneObject? requirLevelIcon;
    public Label? requieredLevelText;
    public Label? currentLevelText;

    private int m_requiredLevel;

    public enum State
    {
        WorkerLocked,
        WorkerLevelTooLow,
        WorkerRequirementsMet,
    }

    public WorkerConfig? workerConfig { get; private set; }

    public State state { get; private set; }

    public void Populate(WorkerConfig workerConfig, int requiredLevel)
    {
        this.workerConfig = workerConfig;
        m_requiredLevel = requiredLevel;
        Refresh();
    }

    public void Refresh()
    {
        if (workerConfig == null)
            return;
        var level = WorkerManager.instance.GetWorkerLevel(workerConfig.name);
        state = GetState(level);
        var isMet = state == State.WorkerRequirementsMet;
        workerName?.Text = isMet ? workerConfig.LocalizeName() : Describe("WorkerName_NotReady", m_requiredLevel);
        requirementInfoText?.Text = isMet ? workerConfig.LocalizeName() : Describe(state + "_Info", m_requiredLevel);
        requieredLevelText?.Text = isMet ? m_requiredLevel.ToString() : Describe("WorkerLevelTooLow_Level", m_requiredLevel);
        currentLevelText?.Text = isMet ? level.ToString() : Describe("WorkerLevelTooLow_Level", level);
        if (!isMet)
            requirementButtonText?.Text = Describe(state + "_Button", m_requiredLevel);
        workerLocator?.Populate(
            workerConfig, workerScale: 1, showLevel: false, isSceneryFlipped: false, isClickable: false, onClick: null, adjustForDialog: false);
        requirLevelIcon?.SetActive(!isMet);
        requirementInfoButton?.Object.SetActive(!isMet);
    }

    public void OnRequirementClick()
    {
        if (state == State.WorkerLevelTooLow)
        {
            DialogHelper.DisplayWorkerInfoDialog(workerConfig);
        }
        else if (state == State.WorkerLocked && DeepLinkHelper.CanLinkToShop())
        {
            DeepLinkHelper.LoadShopScreen(ShopCategory.LOOT_CRATE);
            ViewManager.instance.CloseAllDialogs();
        }
    }

    private State GetState(int level)
    {
        if (level >= 1)
            return level >= m_requiredLevel ? State.WorkerRequirementsMet : State.WorkerLevelTooLow;
        return WorkerManager.instance.GetWorkerCards(workerConfig!.name) > 0 ? State.WorkerLevelTooLow : State.WorkerLocked;
    }

    private string Describe(string key, int level) => LocalizationManager.instance.GetText(TEXTS + key, new Dictionary<string, string>
    {
        ["worker"] = workerConfig!.LocalizeName(),
        ["level"] = level.ToString(),
    });
}
