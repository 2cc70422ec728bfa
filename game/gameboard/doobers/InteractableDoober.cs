using System.Numerics;
using Moonforge.Ads;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;

namespace Moonforge.Board;

/// <summary>Carries an offer across the board. Whoever wants it has to tap it on the way.</summary>
public sealed class InteractableDoober : Doober
{
    public static event Action<InteractableDoober>? dooberClicked;

    public Button? button;
    public Animator? animator;
    public CanvasGroup? alphaCanvasGroup;

    /// <summary>Shown at the tap.</summary>
    public SceneObject? clickPFX;

    private bool m_isClicked;

    public AdHocOfferConfig? offerConfig { get; set; }

    /// <summary>The name of its template.</summary>
    public string? dooberName { get; set; }

    public override void Fly(Vector2 origin, SceneObject target, float delay, Action onLanded)
    {
        base.Fly(origin, target, delay, onLanded);
        // It looks where it flies.
        var isBackwards = Object.Parent!.ToLocal(target.Position).X < origin.X;
        Object.LocalScale = new Vector2(isBackwards ? -1 : 1, 1);
        AudioManager.instance.PlayEffect("Ad_Bird_Alert");
    }

    public void OnClick()
    {
        m_isClicked = true;
        animator?.SetBool("clicked", true);
        clickPFX?.SetActive(true);
        if (dooberClicked == null)
            return;
        AudioManager.instance.PlayEffect("Doober_Resource_Premium");
        dooberClicked.Raise(this);
    }

    public void FadeDooberTo(float to, float duration, float delay)
    {
        if (alphaCanvasGroup.Exists())
            Tween.Alpha(alphaCanvasGroup, to, duration).Delay(delay);
    }

    /// <summary>Who was tapped doesn't come again.</summary>
    protected override void Land()
    {
        if (m_isClicked)
            Object.Destroy();
        else
            base.Land();
    }
}
