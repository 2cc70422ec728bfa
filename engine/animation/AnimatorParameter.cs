namespace Moonforge.Engine.Animation;

/// <summary>Something that code tells an animator, so that its state table can answer.</summary>
public sealed record AnimatorParameter(string Name, AnimatorParameterType Type);
