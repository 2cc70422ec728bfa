namespace Moonforge.Core;

/// <summary>
/// One step of a start, a restart or a change of mode. Managers are named by text, so that a list can hold one that is
/// still to come.
/// </summary>
public sealed record ManagerAction(
    string managerType, ManagerMethodName methodName, bool? methodParameter = null, bool trackStat = false);
