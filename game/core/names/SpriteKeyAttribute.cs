using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with a key of the "Sprites" table.</summary>
public sealed class SpriteKeyAttribute(string prefix = "", string suffix = "") : NameAttribute(prefix, suffix);
