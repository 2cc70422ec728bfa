namespace Moonforge.Core;

/// <summary>Base of the game's own scene components.</summary>
public abstract class BaseBehaviour : Component
{
    /// <summary>Prefix of the component's own text keys.</summary>
    public virtual string GetLocalizationPrefix() => GetType().Name + "_";
}
