using Moonforge.Core;
using Moonforge.Engine.Drawing;

namespace Moonforge.Board;

/// <summary>Puts a canvas onto a layer of its own.</summary>
public sealed class OverrideCanvasSortingLayer : BaseBehaviour
{
    public Canvas? canvas;
    public string sortingLayerName = "";

    protected override void OnStart()
    {
        if (canvas.Exists() && sortingLayerName != "")
            canvas.SortingLayer = sortingLayerName;
    }
}
