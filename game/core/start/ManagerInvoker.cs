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
        if (FindOperation(type, methodName, methodParameter != null) is not { } method)
        {
            Log.Warning($"{managerType} does not have a {methodName} method.");
            yield break;
        }
        var instance = type.GetProperty("instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)!
            .GetValue(null) as Component;
        if (method.Invoke(instance, methodParameter is { } flag ? [flag] : []) is IEnumerator<Wait> steps)
            yield return instance!.StartSteps(steps);
    }

    /// <summary>A manager's public operation of exactly this name, with one flag or nothing to pass.</summary>
    public static MethodInfo? FindOperation(Type manager, ManagerMethodName methodName, bool takesFlag) =>
        manager.GetMethod(methodName.ToString(), takesFlag ? [typeof(bool)] : []);
}
