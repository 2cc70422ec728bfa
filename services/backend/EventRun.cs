namespace Moonforge.Services;

/// <summary>When a run of an event begins and ends, in Unix seconds.</summary>
internal sealed record EventRun(int Start, int End);
