using System.Reflection;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.UI;

/// <summary>
/// An operation that a template names, such as what a button does. In a copy of the template it calls the copy's
/// component.
/// </summary>
public sealed class TemplateCall(Component target, MethodInfo operation, string? argument = null) : ICopiedWithTemplate
{
    /// <summary>A public operation of a class, without arguments or with one text; null when there is none.</summary>
    public static MethodInfo? Find(Type type, string operation, bool withArgument) =>
        type.GetMethod(operation, BindingFlags.Instance | BindingFlags.Public, withArgument ? [typeof(string)] : []);

    public void Invoke()
    {
        if (target.Exists())
            operation.Invoke(target, BindingFlags.DoNotWrapExceptions, null, argument == null ? null : [argument], null);
    }

    public object CopyFor(Func<object?, object?> redirect) =>
        new TemplateCall((Component)redirect(target)!, operation, argument);
}
