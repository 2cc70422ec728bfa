using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>How long the player was away, and what came in. It is in the purse already; there can be more of it.</summary>
public partial class WelcomeBackDialog : BaseDialog
{
    private const int HOUR = 3600;

    public Label? messageText;

    /// <summary>Whoever says it.</summary>
    public Animator? characterAnimator;
    public Label? offlineTimeText;
    public IconAndAmountCellLayout? resourcesEarnedLayout;
    public Color incrementColor = Color.White;

    public Label? continueButtonText;

    /// <summary>The offers, and in their place what was won.</summary>
    public SceneObject? offers;
    public Button? secondProductionMultiplierButton;
    public Image? secondProductionMultiplierButtonIcon;
    public Label? secondProductionMultiplierButtonText;
    public Label? secondProductionMultiplierButtonInfoText;
    public SceneObject? claimedMultiplierContainer;
    public Label? claimedMultiplierText;

    private bool m_isMultiplied;

    public Options? options { get; private set; }

    /// <summary>Other resources also come in when nobody works.</summary>
    private bool hasSold => options?.resourcesEarned.GetValueOrDefault(sellerResource) > 0;

    private static string sellerResource => InvestmentManager.instance.GetActiveSellerConfig()?.GetResource() ?? ResourceName.POINTS;

    public virtual void Populate(Options? options)
    {
        this.options = options;
        if (options == null)
        {
            Log.Warning("Options are null.", this);
            return;
        }
        messageText?.Text = GetMessage();
        characterAnimator?.SetTrigger(hasSold ? "Happy" : "Sad");
        var isLongest = hasSold && options.offlineTime >= IdleManager.instance.GetOfflineTimeCap();
        offlineTimeText?.Text = LocalizationManager.instance.GetText(isLongest ? "WelcomeBackDialogLongestTime" : "WelcomeBackDiaogOfflineTime", new Dictionary<string, string>
        {
            ["time"] = TimeUtil.FormatCalendarRemaining(RoundOff(options.offlineTime), 2, leadingZeros: false),
        });
        var earned = options.resourcesEarned.Where(entry => entry.Value > 0).Select(MakeCell).ToList();
        resourcesEarnedLayout?.PopulateCells(earned, sort: true);
        continueButtonText?.Text = LocalizationManager.instance.GetText(earned.Count > 0 ? "Collect" : "OK");
        Refresh();
    }

    /// <summary>The player was away again before the dialog was closed: that comes on top.</summary>
    public void Add(Options more)
    {
        if (options == null)
            return;
        options.offlineTime += more.offlineTime;
        foreach (var (resource, amount) in more.resourcesEarned)
            ResourceManager.AccumulateResources(options.resourcesEarned, resource, amount);
        Populate(options);
    }

    public void OnSecondProductionMultiplierButtonClick()
    {
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "SecondProductionMultiplierButton");
        LogManager.instance.AddBreadcrumb(GetType().Name + ":OnSecondProductionMultiplierButtonClick");
        if (options is { secondMultiplierCost: not null })
            AskWhetherToPay(options);
    }

    /// <summary>On with the game.</summary>
    public void OnContinueButtonClick()
    {
        TrackNavEvent(AnalyticsHelper.NAV_ACTION_CLICKED, "ContinueButton");
        LogManager.instance.AddBreadcrumb(GetType().Name + ":OnContinueButtonClick");
        Close();
    }

    protected override void OnClosed()
    {
        base.OnClosed();
        options?.closeButtonCallback.Raise();
    }

    /// <summary>Nobody counts the seconds of a night.</summary>
    private static int RoundOff(int seconds) => seconds - seconds % (seconds < HOUR ? 1 : seconds < TimeUtil.SECONDS_PER_DAY ? 60 : HOUR);

    private string GetMessage()
    {
        var (texts, key) = (LocalizationManager.instance, $"InfoMessage_{GetType().Name}_");
        return hasSold
            ? texts.GetText(key + "Automated")
            : texts.GetText(key + "Manual", InvestmentManager.instance.GetMinimumAutomationNames());
    }

    private IconAndAmountCell.CellData MakeCell(KeyValuePair<string, double> earned) => new EarnedResourceCell.CellData
    {
        icon = SpriteManager.instance.GetResourceIcon(earned.Key),
        name = LocalizationManager.instance.GetResourceName(earned.Key),
        amount = earned.Value,
        tweenAmount = true,
        amountIncrementColor = incrementColor,
    };
}
