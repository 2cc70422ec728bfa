namespace Moonforge.Engine.Animation;

/// <summary>One property of one part that a state table moves.</summary>
internal readonly record struct AnimatorTrack(string Part, AnimatedProperty Property);
