using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Explains what becomes of missed days.</summary>
public sealed class DailyRewardStreakInfoDialog : BaseDialog
{
    public Label? descriptionText;

    public void Populate()
    {
        SetDefaultTitleText();
        SetText(descriptionText, LocalizationManager.instance.GetText("InfoMessage_DailyStreakInfoDialog"));
    }
}
