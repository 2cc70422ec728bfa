namespace Moonforge.Rules;

/// <summary>An effect that others depend on: they are applied anew when it comes or goes.</summary>
public interface IAdditiveEffect : IEffect
{
    /// <summary>The applicator classes that are refreshed.</summary>
    List<Type>? GetTargetTypes();
}
