using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Trophies;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>An event is over: the player's place and what it brought, what comes home, and the goals.</summary>
public sealed partial class UserEventCompleteDialog : BaseDialog
{
    public Image? banner;

    /// <summary>In the order of the tiers; the last one is for all others.</summary>
    public List<Sprite>? leaderboardTierPlaques;
    public SceneObject? leaderboardPlaqueContainer;
    public Image? leaderboardPlaque;
    public Label? leaderboardPositionText;
    public Label? leaderboardTitleText;
    public SceneObject? convertedResourcePanel;
    public ConvertedResourceCellLayout? convertedResourceCellLayout;
    public TrophyTierCellLayout? trophyTierCellLayout;
    public SceneObject? leaderboardRewardContainer;
    public Image? leaderboardRewardIcon;

    /// <summary>Behind the picture of a card.</summary>
    public Image? cardFill;
    public Label? leaderboardRewardText;

    private Options? m_options;

    private static LocalizationManager texts => LocalizationManager.instance;

    public void Populate(Options? options)
    {
        m_options = options;
        if (options?.schedule is { } schedule)
            ShowEvent(schedule);
        ShowPlace(options);
        ShowReward(options);
        convertedResourcePanel?.SetActive(options?.convertedResources.Count > 0);
        convertedResourceCellLayout?.PopulateCells(options?.convertedResources, sort: false);
        frame?.SetBackground(SpriteManager.instance.LoadPrefixedSprite("Dialog_", "Background", gameMode: GameMode.UserEvent));
        frame?.SetHeader(SpriteManager.instance.LoadPrefixedSprite("Dialog_", "Header", gameMode: GameMode.UserEvent));
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        ViewManager.instance.SendToCounters(m_options?.rewards ?? []);
    }

    private void ShowEvent(UserEventScheduleConfig schedule)
    {
        var events = UserEventManager.instance;
        if (events.GetTemplateConfig(schedule.templateName) is not { } template)
            return;
        SetTitleText(template.LocalizeName());
        SetSprite(banner, template.GetClosedBanner());
        var state = events.GetEventUserModel(schedule.name);
        trophyTierCellLayout?.PopulateCells(
            [.. (events.GetEventTrophyConfigs(template.name) ?? []).SelectMany(goal => Enumerable.Range(1, goal.GetMaxTier()).Reverse()
                .Select(tier => new TrophyTierCell.CellData(goal, tier, user: state)))],
            sort: true);
    }

    private void ShowPlace(Options? options)
    {
        var hasPlaque = options?.leaderboardTier > 0 && leaderboardTierPlaques is { Count: > 0 };
        leaderboardPlaqueContainer?.SetActive(hasPlaque);
        if (!hasPlaque)
            return;
        SetSprite(leaderboardPlaque, leaderboardTierPlaques![Math.Min(options!.leaderboardTier, leaderboardTierPlaques.Count) - 1]);
        SetText(leaderboardPositionText, options.leaderboardPosition.ToString());
    }

    private void ShowReward(Options? options)
    {
        var reward = options?.leaderboardReward;
        leaderboardRewardContainer?.SetActive(reward != null);
        leaderboardTitleText?.Object.SetActive(reward != null);
        if (reward == null)
        {
            SetText(leaderboardRewardText, texts.GetPrefixedText("InfoMessage_", "UserEventCompleteDialog_NoLeaderboardReward"));
            return;
        }
        var icon = reward.GetIcon();
        SetSprite(leaderboardRewardIcon, icon);
        cardFill?.Object.SetActive(icon?.Name.Contains("Polaroid") == true);
        var (name, description) = Describe(reward);
        SetText(leaderboardTitleText, texts.GetPrefixedText("InfoMessage_", "UserEventCompleteDialog_LeaderboardPlacement", new Dictionary<string, string>
        {
            ["placement"] = LocalizePlacement(options!.leaderboardPosition),
            ["title"] = name,
        }));
        SetText(leaderboardRewardText, texts.GetPrefixedText("InfoMessage_", "UserEventCompleteDialog_LeaderboardReward", new Dictionary<string, string>
        {
            ["reward"] = description,
        }));
    }

    /// <summary>The first three places have names.</summary>
    private static string LocalizePlacement(int position) => position > 3
        ? texts.GetText("Placement_N", new Dictionary<string, string> { ["number"] = position.ToString() })
        : texts.GetPrefixedText("Placement_", position.ToString());

    /// <summary>A gift that comes by mail says it itself.</summary>
    private static (string name, string description) Describe(IReward reward)
    {
        var gift = reward as InboxReward;
        var name = OneOf(gift?.LocalizeCustomName(), reward.LocalizeName());
        return (name, OneOf(gift?.LocalizeFullCustomDescription(), reward.Localize(1)));
    }

    private static string OneOf(string? text, string otherwise) => string.IsNullOrEmpty(text) ? otherwise : text;
}
