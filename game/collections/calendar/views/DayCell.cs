using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>A day of the calendar: what it brings, and what became of it.</summary>
public sealed class DayCell : BaseCell<DayCell.CellData>
{
    private const float LIGHTING_TIME = 0.35f;

    /// <summary>Makes room for the price below.</summary>
    private const float GIFT_SCALE_WITH_PRICE = 0.8f;

    public Color dayBannerColorBlocked;
    public Color dayBannerColorClaimable;
    public Color dayBannerColorClaimed;
    public Color dayBannerColorMissed;
    public Color dayButtonColorBlocked;
    public Color dayButtonColorClaimable;
    public Color dayButtonColorClaimed;
    public Color dayButtonColorMissed;

    /// <summary>On the dark, and on what burns.</summary>
    public Color textColor;
    public Color textColorClaimable;

    /// <summary>Round a gift that waits.</summary>
    public SceneObject? glow;

    public SceneObject? buyWithHardCurrency;
    public Label? unlockPriceText;
    public Label? day;
    public Image? dayBannerImage;
    public Image? containerImage;
    public Button? rewardButton;
    public Image? rewardIcon;
    public Label? rewardText;
    public Image? checkMark;
    public Button? premiumRewardButton;
    public Image? premiumRewardIcon;
    public Label? premiumRewardText;
    public Image? checkMarkPremium;

    public event Action<DayCell>? onRewardClaimedEvent;

    /// <summary>Somebody without the boost wants the second gift.</summary>
    public event Action<DayCell>? onPremiumRewardClaimedEvent;

    public event Action<DayCell>? onDayBoughtEvent;

    internal bool isClaimable => data?.dayModel.state == DayModel.State.Claimable;

    public override void Populate(CellData data)
    {
        base.Populate(data);
        SetSprite(rewardIcon, CalendarGift.GetIcon(data.day.reward, "Polaroid_"));
        SetText(rewardText, CalendarGift.GetAmount(data.day.reward));
        SetSprite(premiumRewardIcon, CalendarGift.GetIcon(data.day.premiumReward, "Polaroid_"));
        SetText(premiumRewardText, CalendarGift.GetAmount(data.day.premiumReward));
        SetText(unlockPriceText, data.day.buyShopItem?.GetCost()?.LocalizeAmount() ?? LocalizationManager.instance.GetText("Free"));
        Refresh();
    }

    public override void Refresh()
    {
        if (data == null)
            return;
        var canBeBought = data.courseModel.isCurrent && data.courseModel.CanBeBought(data.dayModel);
        buyWithHardCurrency?.SetActive(canBeBought);
        rewardButton?.Object.LocalScale = new Vector2(canBeBought ? GIFT_SCALE_WITH_PRICE : 1);
        SetText(day, data.isToday ? LocalizationManager.instance.GetText("Expedition_Today") : data.day.name);
        SetColors(data.dayModel.state);
        SetCheckMarks(data.dayModel);
        SetInteractable(rewardButton, isClaimable);
        SetInteractable(premiumRewardButton, isClaimable && !data.dayModel.claimedPremiumReward);
    }

    /// <summary>A match, and the day's lantern burns. Each day sounds a note higher.</summary>
    public void Light(int number)
    {
        AudioManager.instance.PlayEffect($"Calendar_Day{number}", supressWarning: true);
        if (!containerImage.Exists() || !glow.Exists())
            return;
        containerImage.Color = dayButtonColorBlocked;
        Tween.Color(containerImage, dayButtonColorClaimable, LIGHTING_TIME);
        glow.LocalScale = Vector2.Zero;
        Tween.Scale(glow, Vector2.One, LIGHTING_TIME).Ease(Easing.OutBack);
    }

    public void OnRewardClick()
    {
        if (isClaimable)
            onRewardClaimedEvent.Raise(this);
    }

    public void OnPremiumRewardClick()
    {
        if (isClaimable)
            onPremiumRewardClaimedEvent.Raise(this);
    }

    public void OnBuy() => onDayBoughtEvent.Raise(this);

    private void SetColors(DayModel.State state)
    {
        var (banner, container) = state switch
        {
            DayModel.State.Claimable => (dayBannerColorClaimable, dayButtonColorClaimable),
            DayModel.State.Claimed => (dayBannerColorClaimed, dayButtonColorClaimed),
            DayModel.State.Missed => (dayBannerColorMissed, dayButtonColorMissed),
            _ => (dayBannerColorBlocked, dayButtonColorBlocked),
        };
        SetColor(dayBannerImage, banner);
        SetColor(containerImage, container);
        SetColor(day, isClaimable ? textColorClaimable : textColor);
        SetColor(rewardText, isClaimable ? textColorClaimable : textColor);
        glow?.SetActive(isClaimable);
    }

    private void SetCheckMarks(DayModel model)
    {
        SetActive(checkMark, model.claimedReward);
        SetActive(rewardIcon, !model.claimedReward);
        SetActive(rewardText, !model.claimedReward);
        SetActive(checkMarkPremium, model.claimedPremiumReward);
        SetActive(premiumRewardText, !model.claimedPremiumReward);
    }

    public sealed record CellData(Day day, DayModel dayModel, CourseModel courseModel) : ICellData
    {
        public bool isToday => courseModel.isCurrent && courseModel.IsToday(dayModel);

        public string? GetId() => null;
    }
}
