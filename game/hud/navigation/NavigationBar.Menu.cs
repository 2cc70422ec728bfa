using System.Numerics;
using Moonforge.Engine.Animation;

namespace Moonforge.Hud;

/// <summary>How the menu opens: its ways fan out from the middle and return faster.</summary>
public partial class NavigationBar
{
    private const float EXPAND_TIME = 0.25f;
    private const float CONTRACT_TIME = 0.15f;

    /// <summary>In degrees, from one way to the next.</summary>
    private const float STEP = 37;

    /// <summary>Has the ways while the menu is open.</summary>
    public SceneObject? menu;

    /// <summary>Dims the board. A tap on it closes the menu.</summary>
    public SceneObject? menuVeil;

    /// <summary>Where one way stands alone.</summary>
    public SceneObject? highlightPlace;

    public float menuRadius = 440;
    public Vector2 menuCenter = new(0, 110);

    private bool m_isMenuOpen;
    private Tween? m_moving;

    public bool IsAnimating() => m_moving is { IsOver: false };

    private void SetMenuOpen(bool isOpen, bool immediate = false)
    {
        if (m_isMenuOpen == isOpen || !menu.Exists())
            return;
        m_isMenuOpen = isOpen;
        m_moving?.Cancel();
        Highlight(null);
        menuButton?.ShowMenuOpen(isOpen);
        menuVeil?.SetActive(isOpen);
        menu.SetActive(true);
        if (immediate)
        {
            EndMove();
            return;
        }
        m_moving = Tween.Value(Object, isOpen ? 0 : 1, isOpen ? 1 : 0, isOpen ? EXPAND_TIME : CONTRACT_TIME, Place)
            .Ease(isOpen ? Easing.OutBack : Easing.InQuad).InRealTime().OnDone(EndMove);
        Place(isOpen ? 0 : 1);
    }

    private void EndMove()
    {
        Place(m_isMenuOpen ? 1 : 0);
        menu?.SetActive(m_isMenuOpen);
        if (!m_isMenuOpen)
            UpdateButtonHighlightState();
    }

    /// <summary>From 0, behind the menu button, to 1, on their arc.</summary>
    private void Place(float share)
    {
        var ways = navigationButtons.FindAll(button => button.Object.ActiveSelf);
        for (var i = 0; i < ways.Count; i++)
        {
            var angle = (i - (ways.Count - 1) / 2f) * STEP * MathF.PI / 180;
            ways[i].Object.AnchoredPosition = menuCenter + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * menuRadius * share;
            ways[i].Object.LocalScale = new Vector2(Math.Max(0, share));
        }
    }

    private void Highlight(BaseNavigationButton? button)
    {
        if (m_isMenuOpen || IsAnimating())
            return;
        foreach (var way in navigationButtons)
        {
            var isShown = way == button && highlightPlace.Exists();
            way.Object.SetParent(isShown ? highlightPlace : menu);
            if (!isShown)
                continue;
            way.Object.AnchoredPosition = Vector2.Zero;
            way.Object.LocalScale = Vector2.One;
        }
    }
}
