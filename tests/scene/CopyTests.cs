/*
 * Checks that copying a template gives each copy its own parts and collections. The first test
 * fills one component with references of many kinds and compares the copy's with the template's.
 * The second searches the component types of the assemblies by reflection for field initialisers
 * whose result copies would share. It relies on IsCopied to tell which values copying handles, so
 * that list has to agree with what copying really does.
 */
using System.Collections;
using System.Reflection;
using Moonforge.Core;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Scene;

public class CopyTests : SceneTest
{
    private static readonly SceneObject s_outside = SceneObject.CreateTemplate("Outside");
    /// <summary>
    /// These do not implement the non-generic IList or IDictionary, so IsCopied has to know them by
    /// their generic definition.
    /// </summary>
    private static readonly Type[] s_copied = [typeof(HashSet<>), typeof(SortedSet<>), typeof(Queue<>), typeof(Stack<>)];

    [Fact]
    public void What_points_into_the_template_points_into_the_copy()
    {
        var template = SceneObject.CreateTemplate("Panel");
        var part = new SceneObject("Part", template);
        var holder = template.AddComponent<Holder>();
        holder.Part = part;
        holder.Self = holder;
        holder.Outside = s_outside;
        holder.Parts = [part, s_outside, null];
        holder.Array = [part];
        holder.ByName["part"] = part;
        holder.Words.Add("word");
        holder.Ranks.Add(3);
        holder.Waiting.Enqueue(part);
        // The outside object goes in first, so the part lies on top. A copy that refilled the
        // stack in reading order would turn it round.
        holder.Pile.Push(s_outside);
        holder.Pile.Push(part);

        var copy = template.Copy();
        var copied = copy.GetComponent<Holder>()!;
        var copiedPart = copy.Find("Part")!;
        Assert.Equal("Panel(Clone)", copy.Name);
        Assert.NotSame(part, copiedPart);
        Assert.Same(copiedPart, copied.Part);
        Assert.Same(copied, copied.Self);
        // An object outside the template has no counterpart in the copy, so the reference stays as
        // it is.
        Assert.Same(s_outside, copied.Outside);
        Assert.Equal([copiedPart, s_outside, null], copied.Parts);
        Assert.Equal([copiedPart], copied.Array);
        Assert.Same(copiedPart, copied.ByName["part"]);

        Assert.Equal([copiedPart], copied.Waiting);
        Assert.Equal([copiedPart, s_outside], copied.Pile);

        // Changing the copy's collections must leave the template's alone, which shows that they
        // are separate objects.
        copied.Ranks.Add(1);
        copied.Words.Add("other");
        Assert.Equal(["word"], holder.Words);
        Assert.Equal([3], holder.Ranks);
        Assert.Equal([part, s_outside, null], holder.Parts);
    }

    /// <summary>
    /// Field initialisers run once for the template and not again for its copies: whatever they make is shared, unless
    /// it is a collection that copying knows.
    /// </summary>
    [Fact]
    public void No_component_shares_what_its_field_initialisers_make()
    {
        var shared = new List<string>();
        foreach (var type in ComponentTypes())
        {
            // Two instances tell a fresh object from a common one: if both fields hold the same
            // reference, the initialiser made nothing of its own.
            var one = Activator.CreateInstance(type)!;
            var two = Activator.CreateInstance(type)!;
            // Reflection does not return the private fields of base classes, so each level up to
            // Component is asked for just the fields it declares.
            for (var at = type; at != typeof(Component); at = at.BaseType!)
            {
                foreach (var field in at.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
                {
                    var value = field.GetValue(one);
                    if (value != null && !field.FieldType.IsValueType && !ReferenceEquals(value, field.GetValue(two)) && !IsCopied(value))
                        shared.Add($"{at.Name}.{field.Name}: {value.GetType().Name}");
                }
            }
        }
        // A field of a base class is found again through each class derived from it, hence the
        // Distinct.
        Assert.True(shared.Count == 0, "Make these in OnCreated: " + string.Join(", ", shared.Distinct()));
    }

    private static bool IsCopied(object value) =>
        value is string or IList or IDictionary or ICopiedWithTemplate
        || (value.GetType().IsGenericType && s_copied.Contains(value.GetType().GetGenericTypeDefinition()));

    private static IEnumerable<Type> ComponentTypes()
    {
        // The assemblies are loaded from the folder because some may not have been loaded yet, and
        // their components would be missed.
        var folder = Path.GetDirectoryName(typeof(CopyTests).Assembly.Location)!;
        return Directory.GetFiles(folder, "Moonforge*.dll")
            .SelectMany(path => Assembly.LoadFrom(path).GetTypes())
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.ContainsGenericParameters)
            .Where(type => !IsSingleton(type));
    }

    /// <summary>One of a kind has nobody to share with.</summary>
    private static bool IsSingleton(Type type) =>
        type.BaseType is { } parent
        && ((parent.IsGenericType && parent.GetGenericTypeDefinition() == typeof(SingletonBehaviour<>)) || IsSingleton(parent));

    /// <summary>
    /// Has a field for each way of holding a reference. The readonly collections are filled in
    /// place, so copying has to replace those fields as well.
    /// </summary>
    private sealed class Holder : Component
    {
        public readonly HashSet<string> Words = [];
        public readonly SortedSet<int> Ranks = [];
        public readonly Queue<SceneObject> Waiting = [];
        public readonly Stack<SceneObject> Pile = [];
        public readonly Dictionary<string, SceneObject> ByName = [];
        public SceneObject? Part;
        public Holder? Self;
        public SceneObject? Outside;
        public List<SceneObject?> Parts = [];
        public SceneObject?[] Array = [];
    }
}
