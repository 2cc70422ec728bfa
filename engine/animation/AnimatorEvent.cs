namespace Moonforge.Engine.Animation;

/// <summary>An operation that is called when a state has lasted for some seconds.</summary>
internal sealed record AnimatorEvent(float Time, string Call);
