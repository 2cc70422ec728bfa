using Halvix;
using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>Has the panel above the board.</summary>
public sealed class TopHUDPanel : BaseBehaviour
{
    public GameboardTopPanel? topPanelPrefab;

    public GameboardTopPanel? topPanelInstance { get; private set; }

    public void Populate(GameboardPanel.Options options)
    {
        SceneObjectUtil.DestroyChildren(Object, immediate: true);
        if (!topPanelPrefab.Exists())
        {
            Log.Warning("Cannot instantiate top panel HUD; topPanelPrefab is not set", this);
            return;
        }
        topPanelInstance = SceneObjectUtil.AddChildComponent(Object, topPanelPrefab);
        topPanelInstance?.Populate(options);
    }

    public void HideHUD() => topPanelInstance?.Object.SetActive(false);

    public void Reload(GameboardPanel.Options options)
    {
        topPanelInstance?.Object.SetActive(true);
        topPanelInstance?.Populate(options);
    }

    public void SetQuestHUDHidden(bool hidden) => topPanelInstance?.questHUDContainer?.SetActive(!hidden);

    public void SetQuestsHidden(bool hidden)
    {
        SetActive(topPanelInstance?.questTrophyCellLayout, !hidden);
        topPanelInstance?.questHUDFrame?.Object.SetActive(!hidden);
    }

    public void SetTrackedResourceContainerHidden(bool hidden) => topPanelInstance?.trackedResourceContainer?.SetActive(!hidden);

    public void SetSecondaryResourceContainerHidden(bool hidden) => topPanelInstance?.secondaryResourceContainer?.SetActive(!hidden);

    public void SetPremiumResourceContainer(bool hidden) => topPanelInstance?.premiumResourceContainer?.SetActive(!hidden);

    public void SetPrestigeLevelContainerHidden(bool hidden) => topPanelInstance?.prestigeInfoContainer?.SetActive(!hidden);

    public void SetShadeHidden(bool hidden) => topPanelInstance?.shade?.SetActive(!hidden);

    /// <summary>Shows the counters' ways to the shop, if the player may go there.</summary>
    public void RefreshAddResourcesButtons()
    {
        topPanelInstance?.trackedResourceContainer?.RefreshAddResourcesButton();
        topPanelInstance?.secondaryResourceContainer?.RefreshAddResourcesButton();
        topPanelInstance?.premiumResourceContainer?.RefreshAddResourcesButton();
    }

    /// <summary>The next gain flies to its counter, and counts when it lands.</summary>
    public void WaitForDoobers(string resourceName) => topPanelInstance?.GetCounter(resourceName)?.WaitForDoobers();
}
