using Moonforge.Core;

namespace Moonforge.Production;

/// <summary>A curve through points that data give.</summary>
[RecordFamily]
public interface IInterpolation
{
    float Interpolate(float x);
}
