namespace Moonforge.Engine.Animation;

/// <summary>Something that code tells an animator, so that its state table can answer.</summary>
public sealed record AnimatorParameter(string Name, AnimatorParameterType Type)
{
    public int Hash { get; } = HashOf(Name);

    /// <summary>A number for a name, the same as long as the program runs.</summary>
    public static int HashOf(string name) => name.GetHashCode();
}
