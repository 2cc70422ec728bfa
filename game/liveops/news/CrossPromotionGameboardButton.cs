/*
 * Carries the message of one roadside banner from Populate to a tap, which is tracked first and
 * then handed to NewsManager; without a message the manager opens nothing.
 */
using Moonforge.Platform;

namespace Moonforge.LiveOps;

/// <summary>Opens the news that stand beside the road.</summary>
public sealed class CrossPromotionGameboardButton : Component
{
    private NewsMessageConfig? m_messageConfig;

    public void Populate(NewsMessageConfig messageConfig) => m_messageConfig = messageConfig;

    public void OnClick()
    {
        AnalyticsHelper.TrackNavActionEvent(
            nameof(CrossPromotionGameboardButton), "CrossPromoNativeBanner", m_messageConfig?.messageID, AnalyticsHelper.NAV_ACTION_CLICKED);
        NewsManager.instance.ShowCrossPromotionMessage(m_messageConfig);
    }
}
