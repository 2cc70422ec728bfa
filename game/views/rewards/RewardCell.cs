using Moonforge.Economy;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;

namespace Moonforge.Views;

/// <summary>Shows one reward: its picture, its name and how much of it there is.</summary>
public sealed class RewardCell : BaseCell<IReward>
{
    public Image? iconImage;
    public Label? nameText;
    public Label? descriptionText;
    public Label? rarityText;

    /// <summary>The description is the amount alone.</summary>
    public bool showAmount;

    public override void Populate(IReward data)
    {
        base.Populate(data);
        SetSprite(iconImage, data.GetIcon(), suppressDebugLog: true);
        SetText(nameText, data.LocalizeName(), suppressDebugLog: true);
        SetText(descriptionText, showAmount ? data.LocalizeAmount(1) : data.Localize(1), suppressDebugLog: true);
        SetText(rarityText, data.LocalizeRarity(), suppressDebugLog: true);
    }
}
