using System.Collections.Concurrent;
using System.Reflection;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Templates;

/// <summary>A public field or property that template files can set. Names are written with a small first letter.</summary>
internal sealed class TemplateMember
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, TemplateMember>> s_members = [];

    private static readonly ConcurrentDictionary<Type, TemplateMember[]> s_finders = [];

    private readonly FieldInfo? _field;
    private readonly PropertyInfo? _property;

    private TemplateMember(FieldInfo? field, PropertyInfo? property)
    {
        _field = field;
        _property = property;
        IsReference = IsPart(DataValues.ItemTypeOf(Type) ?? Type);
        HoldsTemplate = Info.Name.EndsWith("Prefab", StringComparison.Ordinal) || Info.IsDefined(typeof(TemplateNameAttribute));
    }

    public MemberInfo Info => (MemberInfo?)_field ?? _property!;

    public Type Type => _field?.FieldType ?? _property!.PropertyType;

    /// <summary>Holds an object or a component, or several.</summary>
    public bool IsReference { get; }

    /// <summary>What it holds is another template, to be copied.</summary>
    public bool HoldsTemplate { get; }

    public string Name => NameInFiles(Info.Name);

    public static IReadOnlyDictionary<string, TemplateMember> Of(Type type) => s_members.GetOrAdd(type, Collect);

    /// <summary>Fields that find the part of their name by themselves. Properties don't; those are set on purpose.</summary>
    public static TemplateMember[] FindingParts(Type type) => s_finders.GetOrAdd(type, owner =>
        [.. Of(owner).Values.Where(member => member._field != null && member.IsReference && !member.HoldsTemplate
            && DataValues.ItemTypeOf(member.Type) == null)]);

    public void Set(object owner, object? value)
    {
        if (_field != null)
            _field.SetValue(owner, value);
        else
            _property!.SetValue(owner, value);
    }

    /// <summary>A figure has parts without a name.</summary>
    public static string NameInFiles(string name) => name == "" ? "" : char.ToLowerInvariant(name[0]) + name[1..];

    private static Dictionary<string, TemplateMember> Collect(Type type)
    {
        const BindingFlags all = BindingFlags.Instance | BindingFlags.Public;
        var members = new Dictionary<string, TemplateMember>();
        foreach (var property in type.GetProperties(all))
        {
            if (property.SetMethod is { IsPublic: true } && property.GetIndexParameters().Length == 0)
                members[NameInFiles(property.Name)] = new(null, property);
        }
        foreach (var field in type.GetFields(all))
        {
            if (!field.IsInitOnly)
                members[NameInFiles(field.Name)] = new(field, null);
        }
        return members;
    }

    private static bool IsPart(Type type) =>
        type == typeof(SceneObject) || type == typeof(Component) || type.IsSubclassOf(typeof(Component));
}
