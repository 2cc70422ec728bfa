using System.Reflection;

namespace Moonforge.Engine.Scene;

/// <summary>Tells which hooks a component class overrides, so that frames only visit those that do something.</summary>
internal readonly struct HookSet
{
    private static readonly Dictionary<Type, HookSet> s_known = [];

    private const int Frames = 1 << (int)Hook.Start | 1 << (int)Hook.Update | 1 << (int)Hook.Animate | 1 << (int)Hook.LateUpdate;

    private readonly int _bits;

    private HookSet(int bits) => _bits = bits;

    public static HookSet Of(Type type)
    {
        if (!s_known.TryGetValue(type, out var hooks))
            s_known[type] = hooks = Read(type);
        return hooks;
    }

    public bool Has(Hook hook) => (_bits & (1 << (int)hook)) != 0;

    /// <summary>Whether frames mean anything to the class.</summary>
    public bool HasFrames => (_bits & Frames) != 0;

    private static HookSet Read(Type type)
    {
        var bits = 0;
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            var isOverridden = method.DeclaringType != typeof(Component) && method.GetBaseDefinition().DeclaringType == typeof(Component);
            if (isOverridden && Enum.TryParse(method.Name["On".Length..], out Hook hook))
                bits |= 1 << (int)hook;
        }
        return new HookSet(bits);
    }
}
