using System.Numerics;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;

namespace Moonforge.Hud;

/// <summary>
/// Moves the ways from the board: they fan out from the menu button and return faster. A state's name says all there is to
/// see: "Open_NoMap" is the open menu without a MapButton, "Closed_HighlightShopButton" the closed one with the ShopButton
/// beside it. "Expand" leads on to "Open", and "Contract" to "Closed".
/// </summary>
public sealed class NavigationMenu : BaseBehaviour
{
    private const float EXPAND_TIME = 0.25f;
    private const float CONTRACT_TIME = 0.15f;
    private const float HIGHLIGHT_TIME = 0.3f;

    /// <summary>In degrees, from one way to the next.</summary>
    private const float STEP = 37;

    /// <summary>Has the ways.</summary>
    public SceneObject? menu;

    /// <summary>Dims the board while the menu is open.</summary>
    public CanvasGroup? menuVeil;

    /// <summary>Where a way stands, and how small, that has something to tell while the menu is closed.</summary>
    public SceneObject? highlightPlace;

    public float radius = 440;
    public Vector2 center = new(0, 110);

    private List<BaseNavigationButton> m_ways = [];
    private BaseNavigationButton? m_highlighted;
    private Tween? m_moving;

    /// <summary>Nobody has to wait for this one.</summary>
    private Tween? m_rising;

    public string state { get; private set; } = "";

    public bool isMoving => m_moving is { IsOver: false };

    /// <summary>Enters a state. One that is there already just goes on.</summary>
    public void Play(string state)
    {
        if (state == this.state)
            return;
        this.state = state;
        var words = state.Split('_');
        var highlighted = m_highlighted;
        var ways = m_ways.FindAll(way => way.isAvailable);
        m_highlighted = ways.Find(way => words.Contains("Highlight" + way.Name));
        var shown = ways.FindAll(way => !words.Any(word => word + "Button" == "No" + way.Name));
        m_moving?.Cancel();
        m_rising?.Cancel();
        switch (words[0])
        {
            case "Expand":
                Move(shown, 0, 1, EXPAND_TIME, Easing.OutBack, "Open" + state["Expand".Length..]);
                break;
            case "Open":
                Place(shown, 1);
                break;
            case "Contract":
                // Who is missing from a closed menu can't be seen.
                Move(shown, 1, 0, CONTRACT_TIME, Easing.InQuad, string.Join('_', ["Closed", .. words.Skip(1).Where(word => !word.StartsWith("No"))]));
                break;
            default:
                Place(shown, 0);
                if (m_highlighted != null && m_highlighted != highlighted)
                    RiseUp(m_highlighted.Object);
                break;
        }
    }

    protected override void OnCreated() => m_ways = menu?.GetComponentsBelow<BaseNavigationButton>(includeInactive: true) ?? [];

    private void Move(List<BaseNavigationButton> shown, float from, float to, float time, Easing easing, string next)
    {
        Place(shown, from);
        m_moving = Tween.Value(Object, from, to, time, share => Place(shown, share)).Ease(easing).InRealTime().OnDone(() => Play(next));
    }

    /// <summary>From 0, behind the menu button, to 1, on their arc.</summary>
    private void Place(List<BaseNavigationButton> shown, float share)
    {
        menuVeil?.Object.SetActive(share > 0);
        menuVeil?.Alpha = Math.Clamp(share, 0, 1);
        foreach (var way in m_ways)
        {
            way.SetActive(way == m_highlighted || (share > 0 && shown.Contains(way)));
            way.nameText?.Object.SetActive(share > 0);
        }
        for (var i = 0; i < shown.Count; i++)
        {
            var angle = (i - (shown.Count - 1) / 2f) * STEP * MathF.PI / 180;
            var place = center + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * radius;
            var (start, scale) = shown[i] == m_highlighted && highlightPlace.Exists()
                ? (highlightPlace.AnchoredPosition, highlightPlace.LocalScale.X)
                : (center, 0);
            shown[i].Object.AnchoredPosition = start + (place - start) * share;
            shown[i].Object.LocalScale = new Vector2(Math.Max(0, scale + (1 - scale) * share));
        }
    }

    /// <summary>Softly, and only once.</summary>
    private void RiseUp(SceneObject way)
    {
        var scale = way.LocalScale;
        way.LocalScale = Vector2.Zero;
        m_rising = Tween.Scale(way, scale, HIGHLIGHT_TIME).InRealTime();
    }
}
