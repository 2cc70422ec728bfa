using Moonforge.Hud;
using Moonforge.Views;

namespace Moonforge.Trophies;

/// <summary>Marks the way to the trophies of a type while some of them wait to be paid.</summary>
public sealed class TrophiesButtonNotificationDot : BaseNotificationDot
{
    /// <summary>See <see cref="TrophyType"/>.</summary>
    public string trophyType = TrophyType.TROPHY;

    protected override IEnumerator<Wait> ShouldShowRedDot()
    {
        var trophies = TrophyManager.instance;
        shouldShowRedDotResult = trophies.initialized && trophies.HasUnclaimedTrophies(trophyType)
            && (trophyType != TrophyType.DAILY || trophies.IsDailyUnlocked());
        yield break;
    }

    protected override void OnEnabled()
    {
        BaseDialog.OnDialogClosed += OnDialogClosed;
        TrophyManager.trophyTierClaimedEvent += OnTierClaimed;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        BaseDialog.OnDialogClosed -= OnDialogClosed;
        TrophyManager.trophyTierClaimedEvent -= OnTierClaimed;
    }

    private void OnDialogClosed(BaseDialog dialog)
    {
        if (dialog is TrophiesDialog)
            ForceRefreshOnNextUpdate();
    }

    private void OnTierClaimed(string trophyName, string claimedType, int tier) => ForceRefreshOnNextUpdate();
}
