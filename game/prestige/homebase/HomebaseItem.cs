using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;
using Moonforge.Hud;

namespace Moonforge.Prestige;

/// <summary>A thing in the yard.</summary>
public sealed class HomebaseItem : BaseBehaviour
{
    public Animator? animator;
    public List<Shiny_Reflect>? shinyElements;

    /// <summary>What is left of the colours of a thing that isn't there yet.</summary>
    public Color grayColor = Color.White;

    public void PlayBounceAnimation() => animator?.Play("Bounce");

    public void TriggerShiny(bool active) => shinyElements?.ForEach(element => SetBehaviourEnable(element, active));

    public void TriggerGray(bool active)
    {
        foreach (var image in Object.GetComponentsBelow<Image>(includeInactive: true))
        {
            image.Grey = active ? 1 : 0;
            image.Color = active ? grayColor : Color.White;
        }
    }
}
