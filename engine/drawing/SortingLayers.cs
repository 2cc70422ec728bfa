namespace Moonforge.Engine.Drawing;

/// <summary>The named layers on which canvases lie, from the back to the front.</summary>
public static class SortingLayers
{
    private static readonly List<string> s_names = ["Default"];

    public static void Set(params IEnumerable<string> names)
    {
        s_names.Clear();
        s_names.AddRange(names);
    }

    /// <summary>The layer's place; an unknown one lies at the back.</summary>
    public static int IndexOf(string name) => Math.Max(0, s_names.IndexOf(name));
}
