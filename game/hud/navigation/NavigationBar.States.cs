using Moonforge.Core;
using Moonforge.LiveOps;

namespace Moonforge.Hud;

/// <summary>What the menu shows, which is the name of its state.</summary>
public partial class NavigationBar
{
    public enum MenuAnimation
    {
        None,
        Closed,
        Open,
        Expand,
        Contract,
    }

    /// <summary>Which ways the menu has.</summary>
    public enum MenuMode
    {
        Default,
        NoMap,
        NoMap_NoHomebase,
        NoEvent,
        NoEvent_NoHomebase,
        NoHomebase,
    }

    /// <summary>Which of them has something to tell.</summary>
    public enum HighlightState
    {
        None,
        WorkerButton,
        ShopButton,
        EventButton,
        HomebaseButton,
    }

    private NavigationMenu? m_animator;
    private MenuMode m_menuMode;
    private HighlightState m_highlightState;

    public string GetAnimationName(MenuAnimation animation)
    {
        var name = animation.ToString();
        if (animation != MenuAnimation.Closed && m_menuMode != MenuMode.Default)
            name += "_" + m_menuMode;
        if (m_highlightState != HighlightState.None)
            name += "_Highlight" + m_highlightState;
        return name;
    }

    public void PlayAnimation(MenuAnimation animation) => m_animator?.Play(GetAnimationName(animation));

    public bool IsAnimating() => m_animator is { isMoving: true };

    /// <summary>Events have no map, and no way to themselves while there is none.</summary>
    private MenuMode GetMenuMode()
    {
        var hasHomebase = homebaseButton is { isAvailable: true };
        if (GameManager.instance.gameMode == GameMode.UserEvent)
            return hasHomebase ? MenuMode.NoMap : MenuMode.NoMap_NoHomebase;
        if (UserEventManager.instance.HasEligibleEvent() || UserEventManager.instance.HasUpcomingEvent())
            return hasHomebase ? MenuMode.Default : MenuMode.NoHomebase;
        return hasHomebase ? MenuMode.NoEvent : MenuMode.NoEvent_NoHomebase;
    }
}
