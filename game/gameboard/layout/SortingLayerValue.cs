using Moonforge.Engine.Drawing;

namespace Moonforge.Board;

/// <summary>How far in front of its neighbours at the same place a canvas lies.</summary>
public sealed class SortingLayerValue : Component
{
    /// <summary>How many of them a place has room for.</summary>
    public const int SORTING_LAYERS_PER_GENERATOR = 4;

    public int value;

    /// <summary>Sorts the canvases of a place, or of whoever is there now.</summary>
    public static void SortCanvases(SceneObject place, int sortingCounter)
    {
        foreach (var canvas in place.GetComponentsBelow<Canvas>(includeInactive: true))
        {
            if (canvas.GetComponent<SortingLayerValue>() is { } layer)
                canvas.Order = sortingCounter * SORTING_LAYERS_PER_GENERATOR + layer.value;
        }
    }
}
