using Moonforge.Content;
using Moonforge.Engine.Text;
using Moonforge.Production;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>How many levels a tap buys: one, or as many as there is light for, up to the next rank.</summary>
public sealed class BuyAmountUI : BaseViewBehaviour
{
    public Label? buyAmountLabel;

    public void Populate() => RefreshBuyAmount();

    public void RefreshBuyAmount() => SetText(buyAmountLabel, InvestmentManager.instance.buyAmount switch
    {
        1 => LocalizationManager.instance.GetText("BuyOneLabel"),
        InvestmentManager.BUY_MAX => LocalizationManager.instance.GetText("BuyMaxLabel"),
        var amount => LocalizationManager.instance.GetText(
            "BuyAmountLabel", new Dictionary<string, string> { ["amount"] = amount.ToString() }),
    });

    public void OnBuyAmountClick()
    {
        InvestmentManager.instance.IncrementBuyAmountIndex();
        AudioManager.instance.PlayEffect("UI_ButtonTap");
    }

    protected override void OnCreated() => InvestmentManager.buyAmountChangedEvent += OnBuyAmountChanged;

    protected override void OnDestroyed() => InvestmentManager.buyAmountChangedEvent -= OnBuyAmountChanged;

    private void OnBuyAmountChanged(int amount) => RefreshBuyAmount();
}
