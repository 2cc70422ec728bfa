namespace Moonforge.Board;

/// <summary>A point on the way of a carrier.</summary>
public sealed class DroneLocator : BaseLocator;
