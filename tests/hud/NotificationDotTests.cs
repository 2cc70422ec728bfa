/*
 * Checks how notification dots share one button. SetNotificationDotVisibility puts dots up and
 * takes them down by name, and the local Dots function reads the active ones back as pairs of name
 * and x offset, sorted by name and not by place.
 */
using Moonforge.Engine.Scene;
using Moonforge.Hud;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Hud;

public sealed class NotificationDotTests : ScreenTest
{
    [Fact]
    public void Dots_stand_side_by_side_red_first()
    {
        var button = Box("Button", Screen, 100, 100);
        Show(NotificationDotUtil.GREEN_DOT);
        Show(NotificationDotUtil.YELLOW_DOT);
        // Yellow holds the corner at 0 and green stands 60 to its left, though green was shown
        // first: the colour decides the place, not the order of the calls.
        Assert.Equal([("GreenDot", -60f), ("YellowDot", 0f)], Dots());
        var red = Show(NotificationDotUtil.RED_DOT);
        // Showing a dot that is already up gives back the same object, so the row doesn't grow.
        Assert.Same(red, Show(NotificationDotUtil.RED_DOT));
        Assert.Equal([("GreenDot", -120f), ("RedDot", 0f), ("YellowDot", -60f)], Dots());

        NotificationDotUtil.SetNotificationDotVisibility(button, false, NotificationDotUtil.RED_DOT);
        Assert.False(NotificationDotUtil.HasVisibleNotificationDot(button, NotificationDotUtil.RED_DOT));
        Assert.Equal([("GreenDot", -60f), ("YellowDot", 0f)], Dots());
        Assert.Empty(Complaints);

        SceneObject? Show(string name) => NotificationDotUtil.SetNotificationDotVisibility(button, true, name);

        IEnumerable<(string, float)> Dots() =>
            button.Children.Where(dot => dot.ActiveSelf).Select(dot => (dot.Name, dot.AnchoredPosition.X)).Order();
    }
}
