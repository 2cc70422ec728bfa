using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>The layer of the pointers that lie on no target, but show the way to one.</summary>
public sealed class PointerPanel : BaseBehaviour;
