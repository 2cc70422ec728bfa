using System.Numerics;

namespace Moonforge.Engine.Values;

/// <summary>A box given by its middle and half its size.</summary>
public record struct Bounds(Vector3 Center, Vector3 Extents);
