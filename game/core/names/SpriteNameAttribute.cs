using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of a sprite's file.</summary>
public sealed class SpriteNameAttribute : NameAttribute;
