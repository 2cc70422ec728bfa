using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;
using Moonforge.Trophies;

namespace Moonforge.Prestige;

/// <summary>A kind of tool that the ice asks for, and how many of it are there.</summary>
public sealed class QuestItemDisplay : BaseBehaviour
{
    public Image? ground;
    public Image? itemIcon;
    public Label? itemCount;
    public Label? itemName;
    public SceneObject? completeIcon;
    public Sprite? completeGround;
    public Color completeColor = Color.White;

    public void Populate(QuestItemReward item, int collected, int required)
    {
        itemIcon?.Sprite = item.GetIcon();
        itemName?.Text = item.LocalizeName();
        itemCount?.Text = $"{collected}/{required}";
        var isComplete = collected >= required;
        completeIcon?.SetActive(isComplete);
        if (!isComplete)
            return;
        ground?.Sprite = completeGround ?? ground.Sprite;
        itemCount?.Color = completeColor;
    }
}
