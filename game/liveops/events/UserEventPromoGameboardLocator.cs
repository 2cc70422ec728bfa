/*
 * Places an event's promo prefab and button on the board: Populate remembers the template and its
 * clone, and Deactivate hides the button, destroys the clone and forgets both.
 */
using Halvix;
using Moonforge.Board;

namespace Moonforge.LiveOps;

/// <summary>The place of the event's sign beside the road.</summary>
public sealed class UserEventPromoGameboardLocator : BaseLocator
{
    public SceneObject? prefabContainer;
    public UserEventPromoGameboardButton? button;

    private UserEventTemplateConfig? m_templateConfig;
    private SceneObject? m_prefabClone;

    public void Populate(UserEventTemplateConfig? templateConfig)
    {
        if (templateConfig == null)
            return;
        // Another event's clone must go first, or the check below would keep it in place of the
        // new one.
        if (m_templateConfig != null && m_templateConfig.name != templateConfig.name)
            Deactivate();
        m_templateConfig = templateConfig;
        // Repeated calls for the same event stop here, so clones don't pile up.
        if (m_prefabClone.Exists())
            return;
        if (prefabContainer.Exists() && templateConfig.GetPromoPrefab() is { } prefab)
            m_prefabClone = SceneObjectUtil.AddChild(prefabContainer, prefab);
        button?.Object.SetActive(true);
    }

    public void Deactivate()
    {
        if (m_templateConfig != null)
            button?.Object.SetActive(false);
        m_templateConfig = null;
        m_prefabClone?.Destroy();
        m_prefabClone = null;
    }
}
