using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>What the last crater's jobs are for: the bonus now, and from the next orbit on.</summary>
public sealed class SoftWallInfoDialog : ConfirmDialog
{
    public Label? currentAmountText;
    public Label? nextAmountText;

    public void Populate()
    {
        var (texts, prestige) = (LocalizationManager.instance, PrestigeManager.instance);
        Populate(new Options
        {
            titleText = texts.GetPrefixedText("AlertTitle_", "SoftWallInfo"),
            messageText = texts.GetPrefixedText("AlertMessage_", "SoftWallInfo"),
        });
        currentAmountText?.Text = StringUtil.FormatFloat(prestige.GetTotalProductionMultiplier()) + "x";
        nextAmountText?.Text = StringUtil.FormatFloat(
            PrestigeManager.GetProductionMultiplier(prestige.activeLevelConfig, prestige.GetNextProductionBonus())) + "x";
    }
}
