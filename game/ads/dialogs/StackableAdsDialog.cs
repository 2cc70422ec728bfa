using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Hud;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Shop;
using Moonforge.Views;

namespace Moonforge.Ads;

/// <summary>A film for some hours of double light. Another one adds to them, and the dialog stays for that.</summary>
public sealed class StackableAdsDialog : BaseFilmDialog
{
    public const string AD_VIDEO_NAME = "StackableAdVideoReward";
    private const float UPDATE_INTERVAL = 1;

    private static readonly AdHocVideoOfferConfig s_film = new()
    {
        name = nameof(StackableAdsDialog),
        rewardVideoName = AD_VIDEO_NAME,
        placementName = "Stackable_ads",
    };

    public Label? rewardText;
    public Label? timerText;
    public SceneObject? upsell;
    public Label? upsellText;
    public Label? upsellButtonText;
    public Button? continueButton;
    public ProgressBarBehaviour? progressBar;

    /// <summary>Of the boost's name while it runs.</summary>
    public Color runningColor = new(0.055f, 0.945f, 0.024f);

    private float m_updateIntervalCounter;

    /// <param name="showContinueButton">There is no film for now.</param>
    public void Populate(Options? options, bool showContinueButton)
    {
        if (options == null)
        {
            Log.Error($"Failed to populate {nameof(StackableAdsDialog)}, options was null.", this);
            return;
        }
        options.acceptButtonVisible = options.cancelButtonVisible = !showContinueButton;
        Populate(options);
        SetActive(continueButton, showContinueButton);
        var workers = LocalizationManager.instance.GetResourceName(ResourceName.WORKERS);
        upsell?.SetActive(DeepLinkHelper.CanLinkToShop());
        upsellText?.Text = LocalizationManager.instance.GetText(
            "ConfirmMessage_StackableAdUpsellWithReplacements", new Dictionary<string, string> { ["resource"] = workers });
        upsellButtonText?.Text = workers;
        progressBar?.maxValue = AbilityManager.instance.GetMaxDuration(RewardVideoManager.AD_INVESTMENT_BONUS);
        RefreshTimerText();
    }

    public void RefreshTimerText()
    {
        var remaining = AbilityManager.instance.GetDurationRemaining(RewardVideoManager.AD_INVESTMENT_BONUS);
        var isRunning = remaining >= 1;
        timerText?.Text = !isRunning ? "" : LocalizationManager.instance.GetText("BonusTimeRemaining", new Dictionary<string, string>
        {
            ["formattedTime"] = LocalizationManager.instance.FormatTime(remaining, 3),
        });
        progressBar?.currentValue = remaining;
        rewardText?.Color = isRunning ? runningColor : Color.White;
    }

    public override void OnAcceptButtonClick() => Watch(s_film, "StackableAd", rewards => OnVideoOver(), OnVideoOver);

    public void OnContinueButtonClick() => OnCloseButtonClick();

    /// <summary>The shop has something for who doesn't want to wait.</summary>
    public void OnStoreButtonClick()
    {
        DeepLinkHelper.LoadShopScreen(ShopCategory.WORKERS, GetType().Name, "visit_shop");
        OnCloseButtonClick();
    }

    protected override void OnUpdate()
    {
        base.OnUpdate();
        m_updateIntervalCounter += Clock.DeltaTime;
        if (options == null || m_updateIntervalCounter < UPDATE_INTERVAL)
            return;
        m_updateIntervalCounter = 0;
        RefreshTimerText();
    }

    private void OnVideoOver()
    {
        SessionManager.instance.SaveUser();
        if (!isClosing)
            DialogHelper.DisplayStackableAdsDialog(rewatchAdFlow: true, dialogToRefresh: this);
    }
}
