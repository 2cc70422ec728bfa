using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.LiveOps;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>One tier of a trophy as a goal in a row of them: reached, next, or still to come.</summary>
public sealed class TrophyTierCell : BaseCell<TrophyTierCell.CellData>
{
    public Label? cellNumberText;
    public Image? cellNumberBackgroundIron;
    public Image? cellNumberBackgroundBlue;
    public Image? cellNumberBackgroundGold;
    public Label? trophyDesc;
    public RewardCellLayout? rewardCellLayout;

    /// <summary>Shows what else comes by mail.</summary>
    public RewardCell? extraRewardCell;
    public Label? rewardCellText;
    public Label? statusText;
    public Label? completedText;
    public Label? allMilestonesCompletedText;
    public SceneObject? completedCheckmark;
    public SceneObject? incompleteX;

    /// <summary>The texts of a tier that is reached. Its number stands on gold and stays dark.</summary>
    public Color achievedColor = Color.White;

    public bool isAchieved { get; private set; }

    public bool isCurrent { get; private set; }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        SetText(cellNumberText, data.tier.ToString());
        extraRewardCell?.Object.SetActive(false);
        allMilestonesCompletedText?.Object.SetActive(data.allTiersComplete);
        foreach (var part in new Component?[] { statusText, rewardCellLayout, rewardCellText, completedText, trophyDesc })
            part?.Object.SetActive(!data.allTiersComplete);
        if (!data.allTiersComplete)
            PopulateGoal(data);
        Refresh();
    }

    public override void Refresh()
    {
        if (data?.trophyConfig is not { } trophy)
            return;
        var achievedTier = GetModel(trophy)?.achievedTier ?? 0;
        isAchieved = achievedTier >= data.tier;
        // What is over goes no further.
        isCurrent = data.user == null && achievedTier + 1 == data.tier;
        cellNumberBackgroundIron?.Object.SetActive(!isAchieved);
        cellNumberBackgroundBlue?.Object.SetActive(isCurrent);
        cellNumberBackgroundGold?.Object.SetActive(isAchieved);
        completedCheckmark?.SetActive(isAchieved);
        incompleteX?.SetActive(!isAchieved);
        if (data.allTiersComplete)
            return;
        completedText?.Object.SetActive(isAchieved || isCurrent);
        statusText?.Object.SetActive(isAchieved || isCurrent);
        statusText?.Text = isCurrent ? GetProgress(trophy) : "";
        if (!isAchieved)
            return;
        foreach (var label in new[] { trophyDesc, statusText, completedText, rewardCellText })
            label?.Color = achievedColor;
    }

    private void PopulateGoal(CellData data)
    {
        var rewards = TrophyManager.instance.GetTrophyTierRewards(data.trophyConfig, data.tier);
        rewardCellLayout?.PopulateCells(rewards, sort: false);
        ShowLetter(rewards?.OfType<InboxReward>().FirstOrDefault());
        var trophy = data.trophyConfig;
        trophyDesc?.Text = trophy?.LocalizeDescription(data.tier, GetModel(trophy));
    }

    /// <summary>What comes by mail says itself what it is.</summary>
    private void ShowLetter(InboxReward? letter)
    {
        rewardCellText?.Text = letter?.LocalizeFullCustomDescription();
        if (letter?.extraReward is not { } extraReward)
            return;
        extraRewardCell?.Object.SetActive(true);
        extraRewardCell?.Populate(extraReward);
    }

    private string GetProgress(ITrophyConfig trophy) => trophy.GetObjective(data!.tier, GetModel(trophy)) is { } objective
        ? $"{objective.LocalizeCurrentAmount()}/{objective.LocalizeRequiredAmount()}"
        : "";

    private BaseTrophyModel? GetModel(ITrophyConfig trophy) => data!.user is { } user
        ? user.trophies?.GetValueOrDefault(trophy.GetTrophyType())?.GetValueOrDefault(trophy.GetName())
        : TrophyManager.instance.GetTrophy(trophy.GetName(), trophy.GetTrophyType());

    /// <summary>A tier, counted from 1. The state is that of a game that is over; none means the one that is played.</summary>
    public sealed record CellData(ITrophyConfig? trophyConfig, int tier, bool allTiersComplete = false, UserModel? user = null) : ICellData
    {
        public string? GetId() => null;
    }
}
