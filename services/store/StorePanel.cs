using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;

namespace Moonforge.Services;

/// <summary>Asks how a purchase shall end: paid, cancelled, or refused by the store.</summary>
public sealed class StorePanel : ServicePanel
{
    public Label? ProductText;
    public Label? PriceText;

    /// <summary>For developers, who want to see what the game says to that.</summary>
    public SceneObject? FailButton;

    private LocalStore _store = null!;

    public static StorePanel Open(LocalStore store)
    {
        var panel = Open<StorePanel>();
        panel._store = store;
        panel.ProductText!.Text = store.Wanted!.title;
        panel.ProductText.Object.SetActive(store.Wanted.title.Length > 0);
        panel.PriceText!.Text = store.Wanted.localizedPriceString;
        panel.FailButton!.SetActive(EnvironmentManager.instance.developmentMode);
        return panel;
    }

    public void OnBuyClick() => Leave(_store.Pay);

    public void OnFailClick() => Leave(() => _store.Refuse("PaymentDeclined"));

    public override void OnCloseClick() => Leave(() => _store.Refuse("UserCancelled"));
}
