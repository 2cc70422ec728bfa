using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>Asks before something dear is spent on more of what came in.</summary>
public sealed class ResourceConsumptionConfirmationDialog : ConfirmDialog
{
    public Label? earnedAmountText;
    public Label? bonusAmountText;
    public SceneObject? costPanel;
    public ResourceCostCell? costCellPrefab;

    public override void Populate(ConfirmDialog.Options? options)
    {
        if (options is Options more)
            PopulateAmounts(more);
        base.Populate(options);
        acceptButton?.GetComponent<PriceLook>()?.Show((options as Options)?.resourceCost?.Check(1) == false);
    }

    private void PopulateAmounts(Options options)
    {
        const string NAME = nameof(ResourceConsumptionConfirmationDialog);
        var texts = LocalizationManager.instance;
        options.titleText = texts.GetPrefixedText("ConfirmTitle_", NAME);
        options.messageText = texts.GetPrefixedText("ConfirmMessage_", NAME, new Dictionary<string, string>
        {
            ["multiplier"] = options.multiplier.ToString(),
        });
        if (options.resourceCost != null)
            SceneObjectUtil.AddChildComponent(costPanel, costCellPrefab)?.Populate(options.resourceCost);
        var earned = options.resourcesEarned?.GetValueOrDefault(ResourceName.POINTS) ?? 0;
        earnedAmountText?.Text = StringUtil.Abbreviate(earned, 3, true);
        bonusAmountText?.Text = StringUtil.Abbreviate(earned * options.multiplier, 3, true);
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public int multiplier = 1;
        public Dictionary<string, double>? resourcesEarned;
        public ResourceCost? resourceCost;
    }
}
