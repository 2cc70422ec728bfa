using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>Something about an object or a component that can move, as up to four numbers.</summary>
internal sealed class MovingValue(Func<object, Vector4> get, Action<object, Vector4> set)
{
    public static readonly MovingValue Position = new(
        static target => Pair(((SceneObject)target).LocalPosition), static (target, value) => ((SceneObject)target).LocalPosition = value.AsVector2());

    public static readonly MovingValue AnchoredPosition = new(
        static target => Pair(((SceneObject)target).AnchoredPosition), static (target, value) => ((SceneObject)target).AnchoredPosition = value.AsVector2());

    public static readonly MovingValue Scale = new(
        static target => Pair(((SceneObject)target).LocalScale), static (target, value) => ((SceneObject)target).LocalScale = value.AsVector2());

    public static readonly MovingValue Rotation = new(
        static target => new Vector4(((SceneObject)target).LocalRotation), static (target, value) => ((SceneObject)target).LocalRotation = value.X);

    public static readonly MovingValue GroupAlpha = new(
        static target => new Vector4(((CanvasGroup)target).Alpha), static (target, value) => ((CanvasGroup)target).Alpha = value.X);

    public static readonly MovingValue Color = new(
        static target => Four(((Graphic)target).Color), static (target, value) => ((Graphic)target).Color = new Color(value.X, value.Y, value.Z, value.W));

    public static readonly MovingValue Value = new(static _ => default, static (target, value) => ((Action<float>)target)(value.X));

    public Vector4 Get(object target) => get(target);

    public void Set(object target, Vector4 value) => set(target, value);

    public static Vector4 Pair(Vector2 value) => new(value, 0, 0);

    public static Vector4 Four(Color color) => new(color.R, color.G, color.B, color.A);
}
