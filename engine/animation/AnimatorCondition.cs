namespace Moonforge.Engine.Animation;

/// <summary>A parameter, by its place in the table, that must have a value, or must not.</summary>
internal readonly record struct AnimatorCondition(int Parameter, bool IsTrigger, int Value, bool IsNegated)
{
    public bool Holds(int[] values) => (values[Parameter] == Value) != IsNegated;
}
