using System.Numerics;
using Moonforge.Engine.Assets;

namespace Moonforge.Engine.Animation;

/// <summary>A value at a moment of a state, and how it is reached from the one before.</summary>
internal readonly record struct Keyframe(float Time, Vector4 Value, Sprite? Sprite = null, Easing Easing = Easing.InOutQuad);
