using Halvix;
using Moonforge.Content;
using Moonforge.Core;

namespace Moonforge.Views;

/// <summary>The layer that full screens lie in.</summary>
public sealed class ScreenPanel : BaseBehaviour
{
    public SceneObject? screenContainer;

    /// <summary>Builds a screen from the template of its name; the caller fills and shows it.</summary>
    public BaseScreen? AddScreen(Type screenType)
    {
        var prefab = PrefabManager.instance.GetPrefab(screenType.Name);
        if (prefab == null)
        {
            Log.Warning($"Cannot add screen; screenPrefab is null {screenType.Name}", this);
            return null;
        }
        if (prefab.GetComponent(screenType) is BaseScreen)
            return SceneObjectUtil.AddChild(screenContainer, prefab)?.GetComponent(screenType) as BaseScreen;
        Log.Warning($"Cannot add screen; screenComponent is null: {screenType.Name}", this);
        return null;
    }

    protected override void OnCreated()
    {
        if (!screenContainer.Exists())
            Log.Error($"{nameof(ScreenPanel)} has an empty screenContainer!", this);
    }
}
