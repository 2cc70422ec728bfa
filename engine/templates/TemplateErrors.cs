using System.Reflection;

namespace Moonforge.Engine.Templates;

/// <summary>Collects what is wrong in a template, so that a look at the log shows all of it.</summary>
internal sealed class TemplateErrors
{
    public List<TemplateException> All { get; } = [];

    public void Add(TemplatePlace place, string message) => All.Add(new TemplateException(place, message));

    /// <summary>Does something that fails when the file's text doesn't fit.</summary>
    public void Try(TemplatePlace place, Action action)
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
