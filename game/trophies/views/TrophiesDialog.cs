using Moonforge.Content;
using Moonforge.Engine.UI;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>Quests, daily tasks and trophies, a page each.</summary>
public sealed class TrophiesDialog : BaseDialog
{
    public TrophiesPanel? trophiesPanel;

    public Toggle? questTab;
    public Toggle? dailyTab;
    public Toggle? trophyTab;

    /// <summary>The page in view; see <see cref="TrophyType"/>.</summary>
    public string? trophyType;

    public void Populate(string trophyType)
    {
        this.trophyType = trophyType;
        SetTitleText(LocalizationManager.instance.GetPrefixedText("DialogTitle_TrophiesDialog_", trophyType));
        FindTab(trophyType)?.IsOn = true;
        trophiesPanel?.Populate(trophyType);
        trophiesPanel?.trophyCellLayout?.GetComponent<ScrollView>()?.VerticalPosition = 1;
    }

    protected override void OnCreated()
    {
        dailyTab?.Object.SetActive(TrophyManager.instance.IsDailyEnabled());
        trophyTab?.Object.SetActive(TrophyManager.instance.HasTrophies(TrophyType.TROPHY));
        foreach (var type in new[] { TrophyType.QUEST, TrophyType.DAILY, TrophyType.TROPHY })
        {
            FindTab(type)?.Changed += isOn =>
            {
                if (isOn && type != trophyType)
                    Populate(type);
            };
        }
    }

    private Toggle? FindTab(string type) => type switch
    {
        TrophyType.QUEST => questTab,
        TrophyType.DAILY => dailyTab,
        TrophyType.TROPHY => trophyTab,
        _ => null,
    };
}
