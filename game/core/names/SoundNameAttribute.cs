using Moonforge.Engine.Assets;

namespace Moonforge.Core;

/// <summary>Marks a field with the name of a sound's file. Effects are records: <c>[NameOf&lt;AudioClipConfig&gt;]</c>.</summary>
public sealed class SoundNameAttribute : NameAttribute;
