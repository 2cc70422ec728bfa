using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Session;

namespace Moonforge.Prestige;

/// <summary>The yard's places, and how they come into view.</summary>
public sealed partial class HomebaseScreen
{
    private const float SCROLL_TIME = 0.5f;

    /// <summary>The yard with all that stands in it. It makes room for the things to choose from.</summary>
    public SceneObject? background;

    public SceneObject? slotsContainer;

    /// <summary>How high a place lies while the player chooses something for it.</summary>
    public SceneObject? overWidgetGizmo;

    private List<HomebaseSlot> m_homebaseSlots = [];
    private Tween? m_scrolling;

    /// <summary>The place that the guide means.</summary>
    public HomebaseSlot? highlightedSlot { get; private set; }

    public void RefreshSlots() => m_homebaseSlots.ForEach(slot => slot.Populate());

    /// <summary>Puts a thing in its place, for good.</summary>
    public void SetItemOnSlot(string slotId, string itemId)
    {
        GetSlot(slotId)?.SetItemInContainer(itemId);
        AudioManager.instance.PlayEffect("Home_Place");
        SessionManager.instance.SaveUser();
    }

    /// <summary>Shows how a thing would look in a place.</summary>
    public void SetItemPreviewOnSlot(string slotId, string itemId) => GetSlot(slotId)?.SetItemPreviewInContainer(itemId);

    /// <summary>Brings a place up to where the things to choose from don't cover it.</summary>
    public void ScrollBackground(string slotId)
    {
        if (GetSlot(slotId) is { } slot && background.Exists() && overWidgetGizmo.Exists())
            ScrollTo(background.AnchoredPosition.Y + HeightOf(overWidgetGizmo) - HeightOf(slot.Object));
    }

    /// <summary>Only one place can be tapped, since the guide means it.</summary>
    public void HighlighSlot(string slotId)
    {
        m_homebaseSlots.ForEach(slot => slot.SetActiveTouchArea(slot.slotId == slotId));
        highlightedSlot = GetSlot(slotId) ?? highlightedSlot;
    }

    public void DisableAllSlot()
    {
        highlightedSlot = null;
        m_homebaseSlots.ForEach(slot => slot.SetActiveTouchArea(false));
    }

    public void EnableAllSlots() => m_homebaseSlots.ForEach(slot => slot.SetActiveTouchArea(true));

    private HomebaseSlot? GetSlot(string slotId) => m_homebaseSlots.Find(slot => slot.slotId == slotId);

    private float HeightOf(SceneObject place) => Object.ToLocal(place.Position).Y;

    /// <summary>The yard never goes lower than it lies at rest. A new way begins wherever the last one has led to.</summary>
    private void ScrollTo(float height)
    {
        m_scrolling?.Cancel();
        if (background.Exists())
            m_scrolling = Tween.MoveAnchored(background, new Vector2(0, Math.Max(0, height)), SCROLL_TIME).InRealTime();
    }
}
