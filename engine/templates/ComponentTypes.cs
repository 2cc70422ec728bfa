using System.Reflection;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>The component classes of the engine and of all that is built on it, by their simple names.</summary>
internal static class ComponentTypes
{
    private static readonly Lazy<ILookup<string, Type>> s_types = new(() => Assemblies
        .SelectMany(assembly => assembly.GetTypes())
        .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsGenericType)
        .ToLookup(type => type.Name));

    public static Type Find(string name)
    {
        var types = s_types.Value[name].ToList();
        return types.Count switch
        {
            1 => types[0],
            0 => throw new FormatException($"There is no component {name}."),
            _ => throw new FormatException($"{name} can mean {string.Join(" or ", types.Select(type => type.FullName))}."),
        };
    }

    /// <summary>The program's own assemblies, whether they have been needed by now or not.</summary>
    private static IEnumerable<Assembly> Assemblies
    {
        get
        {
            var house = typeof(Component).Assembly.GetName().Name!.Split('.')[0];
            return Directory.GetFiles(AppContext.BaseDirectory, house + "*.dll")
                .Select(path => Assembly.Load(Path.GetFileNameWithoutExtension(path)));
        }
    }
}
