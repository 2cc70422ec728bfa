using Moonforge.Core;
using Moonforge.Views;

namespace Moonforge.LiveOps;

/// <summary>Where the town speaks of an event.</summary>
public sealed partial class UserEventManager
{
    private List<UserEventPromoGameboardLocator> m_promoLocators = [];

    /// <summary>The places on a new board.</summary>
    public void RegisterUserEventPromoGameboardLocations(List<UserEventPromoGameboardLocator> locators)
    {
        m_promoLocators = locators;
        RefreshUserEventPromoGameboardLocations();
    }

    public void RefreshUserEventPromoGameboardLocations()
    {
        if (m_promoLocators.Count == 0)
            return;
        var template = IsReadyAndUnlocked() ? GetEligibleTemplateConfig() ?? GetUpcomingEventTemplateConfig() : null;
        foreach (var locator in m_promoLocators.Where(locator => locator.Exists()))
        {
            if (template == null)
                locator.Deactivate();
            else
                locator.Populate(template);
        }
    }

    /// <summary>For a player who asks: in the town what the event is, and there what its goals are.</summary>
    public void DisplayDialog()
    {
        if (GameManager.instance.gameMode == GameMode.UserEvent)
            DialogHelper.DisplayUserEventMilestonesDialog();
        else if (HasEligibleEvent() || HasUpcomingEvent())
            DialogHelper.DisplayUserEventInfoDialog();
    }
}
