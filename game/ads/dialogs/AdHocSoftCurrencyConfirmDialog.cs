using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Platform;
using Moonforge.Session;

namespace Moonforge.Ads;

/// <summary>The moth has left something, which is the player's already. A film makes more of it.</summary>
public sealed class AdHocSoftCurrencyConfirmDialog : BaseFilmDialog
{
    private const string TEXT = "ConfirmMessage_ViewAdHocSoftCurrencyAd";
    private const float COUNT_TIME = 0.2f;

    public Label? initialRewardText;
    public Label? multipliedRewardText;
    public Label? rewardText;
    public Label? multiplierText;
    public Image[]? rewardResourceIcons;
    public SceneObject? multiplierDisplay;

    /// <summary>What there is, and what there could be.</summary>
    public SceneObject? rewardPreviewDisplay;

    /// <summary>What it has become.</summary>
    public SceneObject? rewardDisplay;

    /// <summary>Has the one who brought it.</summary>
    public SceneObject? dooberContainer;

    private List<IReward> m_rewards = [];
    private AdHocVideoOfferConfig? m_videoOfferConfig;

    /// <summary>What the first resource has brought.</summary>
    private string m_resource = "";
    private double m_amount;

    private double multipliedAmount => m_amount * m_videoOfferConfig!.bonusMultiplier;

    public void Populate(List<IReward> rewards, AdHocVideoOfferConfig film, string? dooberName)
    {
        m_rewards = rewards;
        m_videoOfferConfig = film;
        if (RewardHelper.GetResourceRewardAmounts(rewards) is { } amounts)
            (m_resource, m_amount) = amounts.First();
        Populate(new Options
        {
            titleText = LocalizationManager.instance.GetText(TEXT + "Title"),
            messageText = GetMessage("MessageOffer"),
            cancelButtonVisible = true,
            cancelButtonText = LocalizationManager.instance.GetText("Accept"),
        });
        AdHocRewardManager.instance.StartOfferTimeReward(film.name!);
        var prefabs = PrefabManager.instance;
        var doober = SceneObjectUtil.AddChild(dooberContainer, prefabs.GetPrefab(prefabs.GetPrefabNameForCurrentGameMode(dooberName ?? "")));
        SetInteractable(doober, false);
        ShowAmounts();
    }

    public override void OnAcceptButtonClick() => Watch(m_videoOfferConfig, null, OnRewarded, () => Close());

    /// <summary>Takes what there is.</summary>
    public override void OnCancelButtonClick()
    {
        if (!isClosing)
            DismissOffer();
        base.OnCancelButtonClick();
    }

    private void OnRewarded(List<IReward> videoRewards)
    {
        var transaction = new EconomyAnalyticsEvent { type = "AdReward", context = "AdHocSoftCurrencyAd" };
        RewardHelper.ApplyRewards(GetMultipliedRewards());
        SessionManager.instance.SaveUser();
        AnalyticsHelper.TrackEvent(transaction);
        DismissOffer();
        if (isClosed)
            return;
        messageText?.Text = GetMessage("MessageConfirm");
        Tween.Value(Object, 0, 1, COUNT_TIME, share => rewardText?.Text = Abbreviate(m_amount + (multipliedAmount - m_amount) * share)).InRealTime();
        SetActive(acceptButton, false);
        goVIPButton?.Object.SetActive(false);
        rewardPreviewDisplay?.SetActive(false);
        rewardDisplay?.SetActive(true);
        multiplierDisplay?.SetActive(true);
    }

    private void ShowAmounts()
    {
        foreach (var icon in rewardResourceIcons ?? [])
            icon.Sprite = SpriteManager.instance.GetResourceIcon(m_resource);
        initialRewardText?.Text = Abbreviate(m_amount);
        rewardText?.Text = Abbreviate(m_amount);
        multipliedRewardText?.Text = Abbreviate(multipliedAmount);
        multiplierText?.Text = m_videoOfferConfig!.bonusMultiplier + "x";
    }

    private string GetMessage(string key) => LocalizationManager.instance.GetText(TEXT + key, new Dictionary<string, string>
    {
        ["bonusAmount"] = m_videoOfferConfig!.bonusMultiplier.ToString(),
        ["resource"] = m_resource,
        ["resourceName"] = LocalizationManager.instance.GetResourceName(m_resource),
    });

    private static string Abbreviate(double amount) => StringUtil.Abbreviate(amount, 3, true);

    private List<IReward> GetMultipliedRewards() =>
        RewardHelper.CombineRewards([.. Enumerable.Repeat(m_rewards, m_videoOfferConfig!.bonusMultiplier).SelectMany(rewards => rewards)])!;

    private void DismissOffer() => AdHocRewardManager.instance.DismissAdHocReward(m_videoOfferConfig?.name ?? "");
}
