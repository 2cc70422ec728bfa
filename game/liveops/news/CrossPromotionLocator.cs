/*
 * Shows a message's banner at one spot beside the road. NewsManager activates and hides it, and
 * Activate hands the message on to the button that takes the tap.
 */
using Halvix;
using Moonforge.Board;
using Moonforge.Content;

namespace Moonforge.LiveOps;

/// <summary>A place beside the road for a piece of news.</summary>
public sealed class CrossPromotionLocator : BaseLocator
{
    public SceneObject? prefabContainer;
    public CrossPromotionGameboardButton? button;

    private NewsMessageConfig? m_messageConfig;
    private SceneObject? m_prefabInstance;

    public bool IsActive() => Object.ActiveSelf;

    public void Deactivate() => Object.SetActive(false);

    public void Activate(NewsMessageConfig? messageConfig)
    {
        Object.SetActive(true);
        // Deactivate only hides the place, so a message that comes back finds its banner and
        // button still filled; null shows whatever was there.
        if (messageConfig == null || messageConfig == m_messageConfig)
            return;
        m_messageConfig = messageConfig;
        if (prefabContainer.Exists() && !string.IsNullOrEmpty(messageConfig.nativeBannerPrefabName))
        {
            m_prefabInstance?.Destroy();
            m_prefabInstance = SceneObjectUtil.AddChild(prefabContainer, PrefabManager.instance.GetPrefab(messageConfig.nativeBannerPrefabName));
        }
        button?.Populate(messageConfig);
    }
}
