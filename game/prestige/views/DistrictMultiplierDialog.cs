using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the crater and its district add to all work.</summary>
public sealed class DistrictMultiplierDialog : BaseDialog
{
    public Label? currentMultiplierLabelText;
    public Label? currentMultiplierValueText;
    public Label? currentWealthMultiplierLabelText;
    public Label? currentWealthMultiplierValueText;

    public void Populate()
    {
        var (texts, level) = (LocalizationManager.instance, PrestigeManager.instance.activeLevelConfig);
        currentMultiplierLabelText?.Text = texts.GetText("WealthInfoDialog_CurrentMultiplierLabelText");
        currentMultiplierValueText?.Text = StringUtil.FormatFloat(level?.productionBonus ?? 1) + "x";
        currentWealthMultiplierLabelText?.Text = texts.GetText("WealthInfoDialog_CurrentWealthMultiplierLabelText");
        currentWealthMultiplierValueText?.Text = StringUtil.FormatFloat(level?.districtProductionMultiplier ?? 1) + "x";
    }
}
