using Halvix;
using Moonforge.Engine.Scene;

namespace Moonforge.Services;

/// <summary>The store's page on which players end what they pay by the month.</summary>
public sealed class SubscriptionsPanel : ServicePanel
{
    public SceneObject? List;

    /// <summary>In place of the list while there is nothing.</summary>
    public SceneObject? EmptyText;

    public SubscriptionRow? RowPrefab;

    public static void Open(LocalStore store)
    {
        var panel = Open<SubscriptionsPanel>();
        var running = store.RunningSubscriptions;
        panel.EmptyText!.SetActive(running.Count == 0);
        foreach (var product in running)
            SceneObjectUtil.AddChildComponent(panel.List, panel.RowPrefab)!.Show(store, product);
    }

    public override void OnCloseClick() => Leave(() => { });
}
