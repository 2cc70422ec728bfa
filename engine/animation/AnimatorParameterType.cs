namespace Moonforge.Engine.Animation;

/// <summary>What a parameter of a state table can hold.</summary>
public enum AnimatorParameterType
{
    /// <summary>Set by code, taken back by the state that it leads to.</summary>
    Trigger,
    Bool,
    Integer,
}
