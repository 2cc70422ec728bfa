namespace Moonforge.Production;

public abstract class BaseInterpolation : IInterpolation
{
    public virtual float Interpolate(float x) => float.PositiveInfinity;
}
