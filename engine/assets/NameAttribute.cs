namespace Moonforge.Engine.Assets;

/// <summary>
/// Marks a field whose text names something else in the data, so that the data check can follow it. Of a list, every
/// text counts; of a map, its keys. The prefix stands before the text in the whole name.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property, AllowMultiple = true)]
public abstract class NameAttribute(string prefix = "") : Attribute
{
    public string Prefix { get; } = prefix;

    /// <summary>The class of the records that are meant, which bear their names in a field "name".</summary>
    public virtual Type? Record => null;
}
