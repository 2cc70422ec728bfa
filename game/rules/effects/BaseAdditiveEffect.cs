namespace Moonforge.Rules;

public abstract class BaseAdditiveEffect : BaseEffect, IAdditiveEffect
{
    public abstract List<Type>? GetTargetTypes();
}
