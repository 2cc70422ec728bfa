namespace Moonforge.Core;

/// <summary>The life-cycle operations that a manager may offer.</summary>
public enum ManagerMethodName
{
    None,
    PreInitialize,
    Initialize,
    PreReset,
    Reset,
}
