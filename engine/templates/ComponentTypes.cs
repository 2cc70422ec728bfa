using System.Reflection;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>The component classes of the engine and of all that is built on it, by their simple names.</summary>
internal static class ComponentTypes
{
    private static readonly Lazy<ILookup<string, Type>> s_types = new(() => Assemblies()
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

    /// <summary>Everything of this house that the program consists of, whether it has been needed by now or not.</summary>
    private static IReadOnlyCollection<Assembly> Assemblies()
    {
        var engine = typeof(Component).Assembly;
        var house = engine.GetName().Name!.Split('.')[0];
        var found = new HashSet<Assembly> { engine };
        Add(Assembly.GetEntryAssembly());
        return found;

        void Add(Assembly? assembly)
        {
            if (assembly == null || !found.Add(assembly))
                return;
            foreach (var name in assembly.GetReferencedAssemblies())
            {
                if (name.Name!.Split('.')[0] == house)
                    Add(Assembly.Load(name));
            }
        }
    }
}
