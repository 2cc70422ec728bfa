using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>A new workshop has its lamps lit.</summary>
public sealed class InvestmentUnlockDialog : BaseDialog
{
    /// <summary>Moves as it will on the board.</summary>
    public Figure? building;

    public Image? investmentIcon;

    public InvestmentConfig? investmentConfig { get; private set; }

    public void Populate(InvestmentConfig? investmentConfig)
    {
        this.investmentConfig = investmentConfig;
        if (investmentConfig == null)
            return;
        ViewManager.instance.GetGameboardPanel()?.RevealInvestment(investmentConfig.name!);
        // A name, not a headline: it keeps its small letters.
        if (frame?.titleText is { } title)
            (title.Text, title.UpperCase) = (InvestmentManager.instance.GetLocalizedName(investmentConfig.name), false);
        // It is bought, and a cross would look like a way back.
        SetCloseButtonActive(false);
        investmentIcon?.Sprite = SpriteManager.instance.LoadPrefixedSprite("InvestmentIcon_", investmentConfig.name);
        building?.Picture = SpriteManager.instance.LoadPrefixedSprite("InvestmentPreview_", investmentConfig.name);
        building?.GetComponent<Animator>()?.Table = AnimationLibrary.Find(investmentConfig.name!);
    }

    public override void OnCloseButtonClick()
    {
        base.OnCloseButtonClick();
        AudioManager.instance.PlayEffect("UI_ButtonTap");
    }
}
