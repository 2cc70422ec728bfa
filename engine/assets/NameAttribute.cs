namespace Moonforge.Engine.Assets;

/// <summary>
/// Marks a field whose text names something else in the data, so that the data check can follow it. Of a list, every
/// text counts; of a map its keys, or its values when the keys are no texts. Records stand for their names: in a field,
/// or when their class is marked. A marked method without parameters makes a name. Prefix and suffix complete it.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property | AttributeTargets.Method | AttributeTargets.Class, AllowMultiple = true)]
public abstract class NameAttribute(string prefix = "", string suffix = "") : Attribute
{
    /// <summary>The class of the records that are meant, which bear their names in a field "name".</summary>
    public virtual Type? Record => null;

    /// <summary>The map in those records that has the names as its keys, where they are no names of records.</summary>
    public string? Map { get; init; }

    public string Complete(string text) => prefix + text + suffix;
}
