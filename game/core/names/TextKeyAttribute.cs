using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the key of a text.</summary>
public sealed class TextKeyAttribute(string prefix = "") : NameAttribute(prefix);
