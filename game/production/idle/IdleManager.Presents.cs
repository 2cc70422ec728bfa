using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Purchases;

namespace Moonforge.Production;

/// <summary>Once the player is back and has seen everything, there may be a present.</summary>
public sealed partial class IdleManager
{
    private Routine? m_tryDisplayInterstitialDialog;

    public void TryDisplayInterstitialDialog()
    {
        CancelDisplayInterstitialDialog();
        m_tryDisplayInterstitialDialog = StartSteps(WaitAndGive());

        static IEnumerator<Wait> WaitAndGive()
        {
            while (!GameManager.IsReady() || UserEventManager.IsPlayerBusy())
                yield return Wait.NextFrame;
            if (!SubscriptionManager.instance.TryDisplayInterstitialDialog())
                GrantHelper.TryGrantUser();
        }
    }

    public void CancelDisplayInterstitialDialog() => m_tryDisplayInterstitialDialog?.Stop();
}
