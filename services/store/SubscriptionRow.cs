using Moonforge.Content;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Time;
using Moonforge.Purchases;

namespace Moonforge.Services;

/// <summary>Something paid by the month: until when, and whether there will be another one.</summary>
public sealed class SubscriptionRow : Component
{
    public Label? TitleText;
    public Label? TimeText;
    public SceneObject? EndButton;
    public SceneObject? RenewButton;

    private LocalStore _store = null!;
    private StoreProduct _product = null!;

    public void Show(LocalStore store, StoreProduct product)
    {
        (_store, _product) = (store, product);
        TitleText!.Text = product.title;
        Refresh();
    }

    public void OnEndClick() => SetRenewing(false);

    public void OnRenewClick() => SetRenewing(true);

    private void SetRenewing(bool isRenewing)
    {
        _store.SetRenewing(_product.id, isRenewing);
        Refresh();
    }

    private void Refresh()
    {
        if (_store.GetSubscription(_product.id) is not { } subscription)
            return;
        var isRenewing = subscription.isAutoRenewing == true;
        var seconds = (int)(subscription.expireDate!.Value - Clock.UtcNow).TotalSeconds;
        TimeText!.Text = LocalizationManager.instance.GetText(
            isRenewing ? "Subscriptions_Renews" : "Subscriptions_Ends",
            new Dictionary<string, string> { ["time"] = LocalizationManager.instance.FormatTime(seconds, 2) });
        EndButton!.SetActive(isRenewing);
        RenewButton!.SetActive(!isRenewing);
    }
}
