namespace Moonforge.Engine.Animation;

/// <summary>How a tween goes from its start (0) to its end (1).</summary>
public static class Easing
{
    private const float Overshoot = 1.70158f;

    public static float Linear(float t) => t;

    public static float InQuad(float t) => t * t;

    public static float OutQuad(float t) => 1 - InQuad(1 - t);

    public static float InOutQuad(float t) => Both(InQuad, t);

    public static float InCubic(float t) => t * t * t;

    public static float OutCubic(float t) => 1 - InCubic(1 - t);

    public static float InOutCubic(float t) => Both(InCubic, t);

    public static float InExpo(float t) => t <= 0 ? 0 : MathF.Pow(2, 10 * (t - 1));

    public static float OutExpo(float t) => 1 - InExpo(1 - t);

    public static float InOutExpo(float t) => Both(InExpo, t);

    /// <summary>Draws back before it goes.</summary>
    public static float InBack(float t) => t * t * ((Overshoot + 1) * t - Overshoot);

    /// <summary>Goes a little too far, then comes back.</summary>
    public static float OutBack(float t) => 1 - InBack(1 - t);

    public static float InOutBack(float t) => Both(InBack, t);

    public static float InBounce(float t) => 1 - OutBounce(1 - t);

    public static float OutBounce(float t)
    {
        const float Strength = 7.5625f;
        const float Length = 2.75f;
        t *= Length;
        return t switch
        {
            < 1 => Strength * t * t / (Length * Length),
            < 2 => Jump(t - 1.5f, 0.75f),
            < 2.5f => Jump(t - 2.25f, 0.9375f),
            _ => Jump(t - 2.625f, 0.984375f),
        };

        static float Jump(float fromTop, float top) => Strength * fromTop * fromTop / (Length * Length) + top;
    }

    public static float InOutBounce(float t) => Both(InBounce, t);

    private static float Both(Func<float, float> easeIn, float t) =>
        t < 0.5f ? easeIn(2 * t) / 2 : 1 - easeIn(2 * (1 - t)) / 2;
}
