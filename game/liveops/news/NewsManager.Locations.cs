/*
 * Puts a due message on the registered places beside the road and clears them once it is opened.
 * OnUpdate calls ShowCrossPromotion, which gives the free places the same message; a tap comes
 * back through ShowCrossPromotionMessage.
 */
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>The news that stand beside the road.</summary>
public sealed partial class NewsManager
{
    private List<CrossPromotionLocator> m_crossPromotionLocators = [];

    public void RegisterCrossPromotionLocations(List<CrossPromotionLocator> locators)
    {
        m_crossPromotionLocators = locators;
        HideCrossPromotion();
    }

    /// <summary>Somebody asks about it. It makes way, until it is news again.</summary>
    public void ShowCrossPromotionMessage(NewsMessageConfig? message)
    {
        if (message == null)
            return;
        DialogHelper.DisplayNewsDialog([message]);
        // Hidden places count as free, so a later update may put another due message there.
        HideCrossPromotion();
        SessionManager.instance.IncrementSessionCounter("CrossPromoMessageSessionViewCount_" + message.messageID);
    }

    private bool HasFreeLocation() => m_crossPromotionLocators.Exists(locator => locator.Exists() && !locator.IsActive());

    private void ShowCrossPromotion()
    {
        // Places are asked first, so no message's conditions are checked while none is free.
        if (!HasFreeLocation() || GetCrossPromotionMessageToShow() is not { } message)
            return;
        foreach (var locator in m_crossPromotionLocators.Where(locator => locator.Exists() && !locator.IsActive()))
        {
            // The view counter goes up for each place: two free ones add 2.
            locator.Activate(message);
            UserManager.instance.IncrementCounter("CrossPromoNativeBannerViewCount_" + message.messageID);
        }
    }

    private void HideCrossPromotion() => m_crossPromotionLocators.ForEach(locator => locator.Deactivate());
}
