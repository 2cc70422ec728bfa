using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of a record, <c>[NameOf&lt;ResourceConfig&gt;]</c>, or of an enumeration's value.</summary>
public sealed class NameOfAttribute<T>(string prefix = "") : NameAttribute(prefix)
{
    public override Type Record => typeof(T);
}
