/*
 * Translates between classes and the names in JSON for the serializer. The table is built once per
 * binder by reflection, and reading looks names up in it instead of loading types.
 */
using Newtonsoft.Json;
using Newtonsoft.Json.Serialization;

namespace Moonforge.Core;

/// <summary>The closed table behind "$type": the game's own record classes, by their simple names.</summary>
internal sealed class RecordBinder : ISerializationBinder
{
    private readonly Dictionary<string, Type> m_typesByName = FindRecords();

    public void BindToName(Type serializedType, out string? assemblyName, out string? typeName)
    {
        assemblyName = JsonUtil.MODULE;
        typeName = serializedType.Name;
    }

    /// <summary>
    /// Only what follows the last dot counts, so "A.B.Foo" finds the same class as "Foo"; the
    /// assembly's name is ignored.
    /// </summary>
    public Type BindToType(string? assemblyName, string typeName) =>
        m_typesByName.GetValueOrDefault(typeName[(typeName.LastIndexOf('.') + 1)..]) ?? throw new JsonSerializationException($"Unknown record class {typeName}.");

    private static Dictionary<string, Type> FindRecords()
    {
        var types = typeof(RecordBinder).Assembly.GetTypes();
        var families = types.Where(type => type.IsDefined(typeof(RecordFamilyAttribute), inherit: false)).ToArray();
        // ToDictionary throws on a repeated key, so two record classes mustn't share a simple
        // name, even in different namespaces.
        return types
            .Where(type => type is { IsClass: true, IsAbstract: false } && Array.Exists(families, family => family.IsAssignableFrom(type)))
            .ToDictionary(type => type.Name);
    }
}
