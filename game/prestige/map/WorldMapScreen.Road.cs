using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Prestige;

/// <summary>The way from crater to crater, and the keeper on it.</summary>
public sealed partial class WorldMapScreen
{
    /// <summary>Of the whole way.</summary>
    private const float PLAYER_MARKER_PERCENTAGE_PER_SECOND = 0.05f;

    private const float SCROLL_TIME = 0.5f;

    /// <summary>As high as all districts together, and the road's pictures, lit from below, a district each.</summary>
    public SceneObject? lineContainer;

    public SceneObject? playerMarker;

    /// <summary>Where the keeper stands, as seen from a crater.</summary>
    public Vector2 markerOffset = new(-116, -62);

    private MapRoad? m_road;

    /// <summary>Moves the map to the chest that a district owes the player, and that the player has waited for longest.</summary>
    public void ShowChest()
    {
        var district = cellLayout?.GetCells().LastOrDefault(cell => cell.CanClaimReward());
        if (district?.mapNode?.rewardsButton is { } chest && scrollView.Exists())
            Tween.Value(Object, scrollView.VerticalPosition, GetPositionOf(chest.Object), SCROLL_TIME, position => scrollView.VerticalPosition = position);
    }

    /// <summary>From the first crater at the bottom to the last one on top, in units from the lower left.</summary>
    private MapRoad? DrawRoad()
    {
        LayoutQueue.Run();
        contentRect?.Height = (cellLayout?.Object.AnchoredPosition.Y ?? 0) + (cellLayout?.GetHeight() ?? 0) + upperPadding;
        if (!lineContainer.Exists())
            return null;
        var origin = new Vector2(lineContainer.LocalRect.Left, lineContainer.LocalRect.Bottom);
        var craters = (cellLayout?.GetCells() ?? []).AsEnumerable().Reverse().SelectMany(cell => cell.markers);
        var places = craters.Select(crater => lineContainer.ToLocal(crater.Object.Position) - origin).ToList();
        return places.Count > 0 ? new MapRoad(places) : null;
    }

    private IEnumerator<Wait> Walk(int last, int current)
    {
        var (from, to) = (m_road!.FractionOf(last - 1), m_road.FractionOf(current - 1));
        var start = Clock.Time;
        var passed = last;
        for (var fraction = from; fraction < to;)
        {
            yield return Wait.NextFrame;
            fraction = Math.Min(to, from + (float)(Clock.Time - start) * PLAYER_MARKER_PERCENTAGE_PER_SECOND);
            PlaceMarker(fraction);
            Follow();
            while (passed < current && fraction >= m_road.FractionOf(passed))
            {
                ShowCraters(++passed);
                // Each lamp rings a note higher.
                AudioManager.instance.PlayEffect($"Lamp_{Math.Min(passed - 1, 11)}");
            }
        }
    }

    /// <summary>The road is lit as far as the keeper has come.</summary>
    private void PlaceMarker(float fraction)
    {
        var place = m_road!.PointAt(fraction);
        playerMarker?.AnchoredPosition = place + markerOffset;
        var lit = lineContainer?.GetComponentsBelow<Image>(includeInactive: true) ?? [];
        for (var i = 0; i < lit.Count; i++)
            lit[i].FillAmount = (place.Y / lit[i].Object.Height - i).Clamp(0, 1);
    }

    /// <summary>Keeps the keeper in the middle of the view, as far as the map goes.</summary>
    private void Follow()
    {
        if (scrollView.Exists() && !scrollView.IsDragging)
            scrollView.VerticalPosition = GetPositionOf(playerMarker);
    }

    /// <summary>Where the map has to stand to have something in the middle of the view; else it stays.</summary>
    private float GetPositionOf(SceneObject? target)
    {
        if (!target.Exists() || !contentRect.Exists() || scrollView?.Viewport is not { } view || contentRect.Height <= view.Height)
            return scrollView?.VerticalPosition ?? 0;
        var height = contentRect.ToLocal(target.Position).Y - contentRect.LocalRect.Bottom;
        return ((height - view.Height / 2) / (contentRect.Height - view.Height)).Clamp(0, 1);
    }
}
