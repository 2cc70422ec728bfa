using System.Reflection;

namespace Moonforge.Engine.Assets;

/// <summary>Collects what is wrong in a data file, so that a look at the log shows all of it.</summary>
internal sealed class DataErrors
{
    public List<string> All { get; } = [];

    public void Add(FilePlace place, string message) => All.Add($"{place}: {message}");

    /// <summary>Does something that fails when the file's text doesn't fit.</summary>
    public void Try(FilePlace place, Action action)
    {
        try
        {
            action();
        }
        catch (FormatException failure)
        {
            Add(place, failure.Message);
        }
        catch (TargetInvocationException failure)
        {
            Add(place, failure.InnerException!.Message);
        }
    }
}
