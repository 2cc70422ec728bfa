using Moonforge.Core;

namespace Moonforge.Board;

/// <summary>A place on the board at which something can stand.</summary>
public abstract class BaseLocator : BaseBehaviour;
