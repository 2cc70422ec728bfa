namespace Moonforge.Views;

/// <summary>What the running game answers to the editor's requests: nothing happens.</summary>
public static class EditorialUtil
{
    public static List<SceneObject>? Populate(Component? parentComponent, Component? childComponent, bool unpopulate = true) => null;

    public static void Unpopulate(Component? parentComponent) { }

    public static bool Apply(Component? parentComponent, int childIndex = 0, bool unpopulate = true) => false;
}
