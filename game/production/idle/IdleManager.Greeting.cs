using Moonforge.Content;
using Moonforge.Economy;
using Moonforge.Platform;
using Moonforge.Views;

namespace Moonforge.Production;

/// <summary>Tells the player what came in, and multiplies it if that is paid for.</summary>
public sealed partial class IdleManager
{
    /// <summary>True when the player is told.</summary>
    public bool TryDisplayWelcomeBackDialog(Dictionary<string, double> offlineResourcesGained, int offlineTime)
    {
        var options = new WelcomeBackDialog.Options
        {
            offlineTime = offlineTime,
            resourcesEarned = offlineResourcesGained,
            closeButtonCallback = OnProcessOfflineComplete,
        };
        // Time and gains may have grown until then.
        options.onSecondMultiplierButtonCallback = (multiplier, cost) =>
            TryMultiplyWelcomeBackDialogResources(options.resourcesEarned, multiplier, cost, options.offlineTime);
        if (DialogHelper.DisplayWelcomeBackDialog(options) == null)
            return false;
        AudioManager.instance.PlayEffect("WelcomeBack");
        return true;
    }

    /// <summary>Pays what a factor adds to the amounts that were paid already.</summary>
    public bool TryMultiplyWelcomeBackDialogResources(Dictionary<string, double>? resources, int multiplier, ICost? cost, int timePeriod)
    {
        if (resources is not { Count: > 0 })
        {
            Log.Warning("Failed to multiply resources; resources is not set", this);
            return false;
        }
        // Before anything is paid for it.
        if (multiplier <= 1)
        {
            Log.Warning("Failed to multiply resources; multiplier is zero or negative", this);
            return false;
        }
        var transaction = cost is ResourceCost price
            ? new EconomyAnalyticsEvent
            {
                type = price.resourceName == ResourceName.PREMIUM ? "PurchaseHC" : "PurchaseSC",
                context = "WelcomeBackUpsell",
                summary = timePeriod.ToString(),
            }
            : null;
        if (cost?.TryDeduct(1) == false)
        {
            Log.Info("Not enough resources", this);
            return false;
        }
        foreach (var (resource, amount) in resources)
        {
            if (Math.Floor(amount * (multiplier - 1)) is > 0 and var more)
                ResourceManager.instance.ModifyResourceAmount(resource, more);
        }
        AudioManager.instance.PlayEffect("Doober_Resource_Premium");
        if (transaction != null)
            AnalyticsHelper.TrackEvent(transaction);
        return true;
    }
}
