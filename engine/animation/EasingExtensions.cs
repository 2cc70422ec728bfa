namespace Moonforge.Engine.Animation;

/// <summary>The curves behind the names.</summary>
public static class EasingExtensions
{
    private const float Overshoot = 1.70158f;

    /// <summary>How far the thing has come, 0 at the start and 1 at the end, when a part of its time is over.</summary>
    public static float At(this Easing easing, float t) => easing switch
    {
        Easing.OutSine => MathF.Sin(t * MathF.PI / 2),
        Easing.InQuad => t * t,
        Easing.InCubic => t * t * t,
        Easing.InExpo => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1)),
        Easing.InBack => t * t * ((Overshoot + 1) * t - Overshoot),
        Easing.InBounce => 1 - Bounce(1 - t),
        Easing.OutQuad => Out(Easing.InQuad, t),
        Easing.OutCubic => Out(Easing.InCubic, t),
        Easing.OutExpo => Out(Easing.InExpo, t),
        Easing.OutBack => Out(Easing.InBack, t),
        Easing.OutBounce => Bounce(t),
        Easing.InOutQuad => InOut(Easing.InQuad, t),
        Easing.InOutCubic => InOut(Easing.InCubic, t),
        Easing.InOutExpo => InOut(Easing.InExpo, t),
        Easing.InOutBack => InOut(Easing.InBack, t),
        Easing.InOutBounce => InOut(Easing.InBounce, t),
        _ => t,
    };

    private static float Out(Easing inwards, float t) => 1 - inwards.At(1 - t);

    private static float InOut(Easing inwards, float t) => t < 0.5f ? inwards.At(2 * t) / 2 : 1 - inwards.At(2 - 2 * t) / 2;

    /// <summary>A fall and three jumps, each half as long as the one before.</summary>
    private static float Bounce(float t)
    {
        t *= 2.75f;
        return t switch
        {
            < 1 => t * t,
            < 2 => Jump(t - 1.5f, 0.5f),
            < 2.5f => Jump(t - 2.25f, 0.25f),
            _ => Jump(t - 2.625f, 0.125f),
        };

        static float Jump(float fromTop, float half) => 1 - half * half + fromTop * fromTop;
    }
}
