using System.Numerics;
using Moonforge.Core;
using Moonforge.Engine.Animation;

namespace Moonforge.Tutorials;

/// <summary>The figure of somebody who speaks. It begins anew whenever it comes out of its pool.</summary>
public sealed class Narrator : BaseBehaviour
{
    /// <summary>Has a trigger for each mood.</summary>
    public Animator? animator;

    /// <summary>Its size in a panel.</summary>
    public Vector2 scale = Vector2.One;

    public void PlayState(string state)
    {
        if (animator.Exists())
            animator.SetTrigger(state);
        else
            Log.Warning("Cannot play narrator; missing Animator.", this);
    }
}
