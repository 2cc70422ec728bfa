using System.Reflection;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>
/// An operation that a template names, such as what a button does. In a copy of the template it calls the copy's
/// component.
/// </summary>
public sealed class TemplateCall(Component target, MethodInfo operation, string? argument = null) : ICopiedWithTemplate
{
    /// <summary>
    /// "OnClick" or "OnTabClick(shop)", of the nearest component on the object or above it that can do it; null when
    /// there is none.
    /// </summary>
    public static TemplateCall? Find(SceneObject start, string text)
    {
        var bracket = text.IndexOf('(');
        var operation = bracket < 0 ? text : text[..bracket];
        var argument = bracket < 0 ? null : text[(bracket + 1)..].TrimEnd(')');
        for (var around = start; around != null; around = around.Parent)
        {
            foreach (var component in around.Components)
            {
                var method = component.GetType().GetMethod(
                    operation, BindingFlags.Instance | BindingFlags.Public, argument == null ? [] : [typeof(string)]);
                if (method != null)
                    return new TemplateCall(component, method, argument);
            }
        }
        return null;
    }

    public void Invoke()
    {
        if (target.Exists())
            operation.Invoke(target, BindingFlags.DoNotWrapExceptions, null, argument == null ? null : [argument], null);
    }

    public object CopyFor(Func<object?, object?> redirect) =>
        new TemplateCall((Component)redirect(target)!, operation, argument);
}
