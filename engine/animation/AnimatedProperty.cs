using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>Something about a part that state tables can move.</summary>
/// <param name="ValueType">What a file's values are read as.</param>
/// <param name="FindTarget">What on the part holds the property; null when the part has no such thing.</param>
/// <param name="Mix">Puts a value on top of how the part rests; the last number is the size of a unit.</param>
internal sealed record AnimatedProperty(
    Type ValueType,
    Func<SceneObject, object?> FindTarget,
    Func<object, Keyframe> Read,
    Action<object, Keyframe> Write,
    Func<Vector4, Vector4, float, Vector4> Mix)
{
    /// <summary>
    /// Place, turn, scale and alpha are meant as seen from how the part rests, so that one table serves parts in many
    /// places.
    /// </summary>
    public static readonly Dictionary<string, AnimatedProperty> ByName = new()
    {
        ["move"] = Of<Vector2>(MovingValue.AnchoredPosition, static part => part, static (rest, value, unit) => rest + value * unit),
        ["turn"] = Of<float>(MovingValue.Rotation, static part => part, static (rest, value, _) => rest + value),
        ["scale"] = Of<Vector2>(MovingValue.Scale, static part => part, static (rest, value, _) => rest * value),
        ["alpha"] = Of<float>(MovingValue.GroupAlpha, GroupOf, static (rest, value, _) => rest * value),
        ["color"] = Of<Color>(MovingValue.Color, static part => part.GetComponent<Graphic>(), static (_, value, _) => value),
        ["active"] = new(
            typeof(bool),
            static part => part,
            static part => new Keyframe(0, new Vector4(((SceneObject)part).ActiveSelf ? 1 : 0)),
            static (part, key) => ((SceneObject)part).SetActive(key.Value.X == 1),
            static (_, value, _) => value),
        ["sprite"] = new(
            typeof(Sprite),
            static part => part.GetComponent<Image>(),
            static image => new Keyframe(0, default, ((Image)image).Sprite),
            static (image, key) => ((Image)image).Sprite = key.Sprite,
            static (_, value, _) => value),
    };

    /// <summary>Whether there is nothing between two values.</summary>
    public bool Steps => ValueType == typeof(bool) || ValueType == typeof(Sprite);

    private static AnimatedProperty Of<T>(
        MovingValue moving, Func<SceneObject, object?> findTarget, Func<Vector4, Vector4, float, Vector4> mix) =>
        new(typeof(T), findTarget, target => new Keyframe(0, moving.Get(target)), (target, key) => moving.Set(target, key.Value), mix);

    private static CanvasGroup GroupOf(SceneObject part) => part.GetComponent<CanvasGroup>() ?? part.AddComponent<CanvasGroup>();
}
