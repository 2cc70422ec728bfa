namespace Moonforge.Core;

/// <summary>Posts an entry to the hosted log.</summary>
public interface ILogService
{
    /// <summary>Begins a form post; the task ends with it, whatever came of it.</summary>
    Task Post(string path, IReadOnlyDictionary<string, string> fields);
}
