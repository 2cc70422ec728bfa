using Halvix;
using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Shop;

/// <summary>How little is missing, and that it comes by itself, too.</summary>
public sealed class NotEnoughResourceDialog : ConfirmDialog
{
    public Image? resourceIcon;
    public Label? missingText;
    public ProgressBarBehaviour? progressBar;

    public override void Populate(ConfirmDialog.Options? options)
    {
        base.Populate(options);
        if ((options as Options)?.cost is not { } cost)
            return;
        var (price, balance) = (cost.GetAmount(), Math.Floor(ResourceManager.instance.GetResourceAmount(cost.resourceName!)));
        resourceIcon?.Sprite = cost.GetIcon();
        missingText?.Text = LocalizationManager.instance.GetText("NotEnoughResource_Missing", new Dictionary<string, string>
        {
            ["amount"] = StringUtil.Abbreviate(price - balance),
            ["resourceName"] = LocalizationManager.instance.GetResourceName(cost.resourceName!, amount: price - balance),
        });
        progressBar?.textFormatter = _ => $"{StringUtil.Abbreviate(balance)} / {StringUtil.Abbreviate(price)}";
        progressBar?.maxValue = price;
        progressBar?.currentValue = balance;
    }

    public new sealed class Options : ConfirmDialog.Options
    {
        public ResourceCost? cost;
    }
}
