using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Views;

namespace Moonforge.Prestige;

/// <summary>Holds the player at the end of the road until there is more of it.</summary>
public sealed partial class PrestigeManager
{
    private const string LEADERBOARD_TOKEN = "LeaderboardToken";

    public bool IsSoftWallActive() => GetPrestigeModel()?.softWallActive == true;

    public void SetSoftWallActive(bool active)
    {
        if (GetPrestigeModel() is { } model)
            model.softWallActive = active;
    }

    /// <summary>The level goes on, so it begins anew as one that can be left.</summary>
    public void DeactivateSoftWall() => BeginReset(DeactivateSoftWallInternal());

    private IEnumerator<Wait> DeactivateSoftWallInternal()
    {
        while (!initialized || !GameManager.IsReady() || ViewManager.instance.activeDialog != null)
            yield return Wait.Seconds(1);
        if (ResourceManager.instance.GetResourceAmount(LEADERBOARD_TOKEN) is > 0 and var tokens)
            ResourceManager.instance.ModifyResourceAmount(LEADERBOARD_TOKEN, -tokens);
        yield return StartSteps(Announce("SoftWallDeactivated"));
        yield return StartSteps(PrestigeInternal(0, showRewards: false, deactivateSoftWall: true));
    }

    /// <summary>Tells the player of a change and waits until that is read.</summary>
    private static IEnumerator<Wait> Announce(string alertKey)
    {
        var alert = DialogHelper.DisplayAlertDialog(alertKey);
        while (alert.Exists() && ViewManager.instance.IsActiveDialog(alert))
            yield return Wait.Seconds(1);
    }
}
