/*
 * Fills one cell with the icon, figure, title and tip for one value of a building. Populate picks
 * the sprite and the localized texts by infoName and starts with the tip hidden. A tap only calls
 * the onClick of the data, and that handler decides whether ShowTip follows. From then on OnUpdate
 * compares the clock with the start time and hides the tip once tipDisplayTime has passed.
 */
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Hud;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>One figure of a building. A tap shows for a while what it means.</summary>
public sealed class InvestmentInfoDialogInfoCell : BaseCell<InvestmentInfoDialogInfoCell.CellData>
{
    private const string TEXTS = "InvestmentInfoDialog_InfoCell";

    public Image? iconImage;
    public Label? infoText;
    public Label? titleText;
    public Label? tipText;
    public SceneObject? tipContainerRect;

    /// <summary>Long enough to be read.</summary>
    public float tipDisplayTime = 2.5f;

    private double m_showTipTime;

    public bool animatingTip { get; private set; }

    public override void Populate(CellData data)
    {
        base.Populate(data);
        HideTip();
        var sprites = SpriteManager.instance;
        SetSprite(iconImage, data.infoName == "Total"
            ? sprites.GetResourceIcon(data.investmentConfig.GetResource() ?? "")
            : sprites.LoadPrefixedSprite("InvestmentIcon_Info_", data.infoName));
        // The tween starts only when a text already shown gives way to another, so filling an
        // empty label stays still. The old text has to be compared before the next step overwrites
        // it.
        if (infoText is { Text: not "" } shown && shown.Text != data.infoText)
            shown.GetComponent<ScaleTween>()?.StartTween();
        infoText?.Text = data.infoText;
        // Carriers wait for goods, and porters have a longer way with each workshop that they serve.
        var subject = data is { infoName: "Total", investmentConfig.type: InvestmentType.Collector or InvestmentType.Seller } ? "AtBest" : data.infoName;
        // For a Seller, "Total" asks for Title_AtBest and Tip_AtBest, while the icon above still
        // goes by "Total".
        titleText?.Text = LocalizationManager.instance.GetPrefixedText(TEXTS, "Title_" + subject);
        tipText?.Text = LocalizationManager.instance.GetPrefixedText(TEXTS, "Tip_" + subject);
    }

    public void ShowTip()
    {
        animatingTip = true;
        // A call while the tip is already up starts its time again.
        m_showTipTime = Clock.Time;
        tipContainerRect?.SetActive(true);
    }

    public void HideTip()
    {
        animatingTip = false;
        tipContainerRect?.SetActive(false);
    }

    public void OnClick() => data?.onClick?.Invoke(this);

    protected override void OnUpdate()
    {
        if (animatingTip && Clock.Time - m_showTipTime >= tipDisplayTime)
            HideTip();
    }

    public sealed class CellData : ICellData
    {
        public required InvestmentConfig investmentConfig;
        public required string infoName;
        public required string infoText;
        public Action<InvestmentInfoDialogInfoCell>? onClick;

        public string? GetId() => infoName;
    }
}
