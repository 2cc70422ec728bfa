using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Explains what there is for a course without a gap.</summary>
public sealed class DailyRewardMilestoneInfoDialog : BaseDialog
{
    public Label? descriptionText;
    public List<Label>? daysText;

    public void Populate()
    {
        SetDefaultTitleText();
        SetText(descriptionText, LocalizationManager.instance.GetText("InfoMessage_DailyMilestoneInfoDialog"));
        for (var i = 0; i < daysText?.Count; i++)
            daysText[i].Text = $"{LocalizationManager.instance.GetText("Expedition_Day")} {i + 1}";
    }
}
