using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Gallery;

/// <summary>A contact sheet: rows of equal cells with a picture and its name.</summary>
internal sealed class Sheet(Vector2 cell, int columns)
{
    private const float Gap = 24;
    private const float NameHeight = 40;

    private readonly SceneObject _canvas = Studio.OpenScene();
    private int _count;

    /// <summary>Adds an image to the sheet, to be filled by the caller.</summary>
    public Image Add(string name)
    {
        var frame = new SceneObject(name, _canvas) { Size = cell, Position = PlaceOf(_count++) };
        var image = frame.AddComponent<Image>();
        image.PreserveAspect = true;
        var title = new SceneObject("Name", frame) { Size = new Vector2(cell.X, NameHeight), AnchoredPosition = new Vector2(0, -(cell.Y + NameHeight) / 2) };
        title.AddComponent<Label>().Text = name;
        return image;
    }

    public void Save(string name)
    {
        var rows = (_count + columns - 1) / columns;
        var size = new Vector2(Math.Min(_count, columns), rows) * Step + new Vector2(Gap);
        _canvas.Size = size * 2;
        Studio.Save(PictureMaker.Of([_canvas], new Rect(0, -size.Y, size.X, size.Y)), name);
    }

    private Vector2 Step => cell + new Vector2(Gap, Gap + NameHeight);

    private Vector2 PlaceOf(int index) =>
        new Vector2(Gap + index % columns * Step.X + cell.X / 2, -Gap - index / columns * Step.Y - cell.Y / 2);
}
