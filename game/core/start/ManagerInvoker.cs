using System.Reflection;

namespace Moonforge.Core;

/// <summary>Finds managers and their operations by name.</summary>
internal static class ManagerInvoker
{
    private static readonly Dictionary<string, Type> s_managers = typeof(ManagerInvoker).Assembly.GetTypes()
        .Where(type => type is { IsClass: true, IsAbstract: false } && type.IsAssignableTo(typeof(IManager)))
        .ToDictionary(type => type.Name);

    /// <summary>Runs an operation on the manager's own component. What is missing costs a warning and nothing else.</summary>
    public static IEnumerator<Wait> Invoke(string managerType, ManagerMethodName methodName, bool? methodParameter)
    {
        if (!s_managers.TryGetValue(managerType, out var type))
        {
            Log.Warning($"{managerType} does not have an instance property.");
            yield break;
        }
        var parameters = methodParameter is { } flag ? new object[] { flag } : [];
        if (type.GetMethod(methodName.ToString(), [.. parameters.Select(parameter => parameter.GetType())]) is not { } method)
        {
            Log.Warning($"{managerType} does not have a {methodName} method.");
            yield break;
        }
        var instance = type.GetProperty("instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
            .GetValue(null) as Component;
        if (method.Invoke(instance, parameters) is IEnumerator<Wait> steps)
            yield return instance!.StartSteps(steps);
    }
}
