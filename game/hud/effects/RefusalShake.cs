/*
 * Listens to the shared Control.Refused event while it exists and shakes whichever control raised
 * it, so it need not sit on that control.
 */
using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.UI;

namespace Moonforge.Hud;

/// <summary>Lets every control that refuses a tap shake its head.</summary>
public sealed class RefusalShake : Component
{
    private const float TIME = 0.3f;
    private const float WIDTH = 10;
    private const float SWINGS = 2.5f;

    protected override void OnCreated() => Control.Refused += Shake;

    protected override void OnDestroyed() => Control.Refused -= Shake;

    private static void Shake(Control control)
    {
        Tween.Value(control.Object, 0, 1, TIME, Swing).InRealTime();

        // The swing fades to nothing at the end: a tenth of the way in, the sine is 1 and the
        // shift 10 * 0.9 = 9 units.
        void Swing(float way) => control.Object.Entrance =
            Matrix3x2.CreateTranslation(MathF.Sin(way * SWINGS * 2 * MathF.PI) * WIDTH * (1 - way), 0);
    }
}
