using Moonforge.Hud;
using Moonforge.Purchases;
using Moonforge.Views;

namespace Moonforge.Collections;

/// <summary>Tells that there is something new in the pockets.</summary>
public sealed class InventoryButtonNotificationDot : BaseNotificationDot
{
    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        var (items, subscriptions) = (ItemManager.instance, SubscriptionManager.instance);
        shouldShowRedDotResult = (items.initialized && items.IsAnyItemMarkedNew(InventoryDialog.typesToDisplay))
            || (subscriptions.initialized && subscriptions.IsAnySubscriptionMarkedNew());
        yield return Wait.NextFrame;
    }

    protected override void OnEnabled() => BaseDialog.OnDialogClosed += OnDialogClosed;

    protected override void OnDisabled()
    {
        base.OnDisabled();
        BaseDialog.OnDialogClosed -= OnDialogClosed;
    }

    private void OnDialogClosed(BaseDialog dialog)
    {
        if (dialog is InventoryDialog)
            ForceRefreshOnNextUpdate();
    }
}
