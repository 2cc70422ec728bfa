using System.Reflection;

namespace Moonforge.Engine.Scene;

/// <summary>The moments in a component's life.</summary>
internal enum Hook
{
    Created,
    Enabled,
    Start,
    Update,
    Animate,
    LateUpdate,
    Disabled,
    Destroyed,
    Pause,
    Quit,
}

/// <summary>Tells which hooks a component class overrides, so that frames only visit those that do something.</summary>
internal static class Hooks
{
    private static readonly Dictionary<(Type, Hook), bool> s_known = [];

    public static bool Has(Type type, Hook hook)
    {
        if (!s_known.TryGetValue((type, hook), out var has))
        {
            var method = type.GetMethod("On" + hook, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []);
            has = method != null && method.DeclaringType != typeof(Component);
            s_known[(type, hook)] = has;
        }
        return has;
    }
}
