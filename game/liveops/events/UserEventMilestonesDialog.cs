/*
 * Shows the goals of the active event and offers a way back to the main game. Populate fills the
 * texts and icon, builds one cell per goal tier through GetTiers, then scrolls to the current one.
 * From creation to destruction the dialog listens to TrophyManager's static event and redraws its
 * cells when the event goals change.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Prestige;
using Moonforge.Rules;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The goals of the event that is played, and the way home.</summary>
public sealed class UserEventMilestonesDialog : BaseDialog
{
    public Label? descriptionText;
    public Label? bannerText;
    public TrophyTierCellLayout? trophyTierCellLayout;
    public Image? eventIconImage;

    public void Populate()
    {
        var texts = LocalizationManager.instance;
        SetTitleText(texts.GetPrefixedText("DialogTitle_", nameof(UserEventMilestonesDialog)));
        descriptionText?.Text = texts.GetPrefixedText("InfoMessage_", nameof(UserEventMilestonesDialog));
        bannerText?.Text = texts.GetText("InvestmentInfoDialog_InvestmentLevelText", new Dictionary<string, string>
        {
            ["level"] = PrestigeManager.instance.GetTotalPrestigeLevel().ToString(),
        });
        // Without an activated template or icon, the image keeps the sprite it already has.
        if (UserEventManager.instance.activatedTemplate?.GetIcon() is { } icon)
            eventIconImage?.Sprite = icon;
        trophyTierCellLayout?.PopulateCells(GetTiers(), sort: true);
        // The scroll searches the cells, so they must be populated first.
        ScrollToNextGoal();
    }

    public void Refresh() => trophyTierCellLayout?.RefreshCells();

    public void OnMainGameButtonClick()
    {
        // The switch back only makes sense from inside the event; in other modes the tap does
        // nothing.
        if (GameManager.instance.gameMode != GameMode.UserEvent)
            return;
        ViewManager.instance.CloseAllDialogs();
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToDefault());
    }

    /// <summary>
    /// The event is static, so OnDestroyed must unsubscribe, or it would go on holding and calling
    /// a destroyed dialog.
    /// </summary>
    protected override void OnCreated() => TrophyManager.trophiesUpdatedEvent += OnTrophiesUpdated;

    protected override void OnDestroyed() => TrophyManager.trophiesUpdatedEvent -= OnTrophiesUpdated;

    private void OnTrophiesUpdated(string trophyType)
    {
        if (trophyType == TrophyType.USER_EVENT_ACHIEVEMENT)
            Refresh();
    }

    private void ScrollToNextGoal()
    {
        var next = trophyTierCellLayout?.GetCells().Find(cell => cell.isCurrent);
        if (next != null)
            UIUtil.SnapToChildVertical(trophyTierCellLayout!.GetComponent<ScrollView>(), next.Object, forceUpdateCanvases: true, centerChild: true);
    }

    /// <summary>
    /// Goals with unmet prerequisites are left out. A goal with a maximum tier of 3 gives three
    /// entries, for tiers 1, 2 and 3.
    /// </summary>
    private static List<TrophyTierCell.CellData> GetTiers() =>
        [.. (TrophyManager.instance.GetTrophyConfigsByType(TrophyType.USER_EVENT_ACHIEVEMENT) ?? [])
            .Where(goal => PrerequisiteHelper.CheckPrerequisites(goal.GetPrerequisites()))
            .SelectMany(goal => Enumerable.Range(1, goal.GetMaxTier()).Select(tier => new TrophyTierCell.CellData(goal, tier)))];
}
