using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Gallery;

/// <summary>
/// A contact sheet: pictures with their names in rows, none larger than a cell. It is made within a frame, so that a running
/// game goes on.
/// </summary>
internal sealed class Sheet(Vector2 cell, int columns)
{
    private const float Gap = 24;
    private const float NameHeight = 40;

    private readonly SceneObject _canvas = Studio.AddCanvas();
    private readonly List<SceneObject> _row = [];
    private float _top = Gap;
    private float _width;

    /// <summary>Adds an image for a picture of some size, to be filled by the caller.</summary>
    public Image Add(string name, Vector2 size)
    {
        if (_row.Count == columns)
            EndRow();
        size *= MathF.Min(1, MathF.Min(cell.X / size.X, cell.Y / size.Y));
        var frame = new SceneObject(name, _canvas) { Size = size };
        var title = new SceneObject("Name", frame) { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Pivot = new(0.5f, 1), Size = new(cell.X, NameHeight) };
        title.AddComponent<Label>().Text = name;
        _row.Add(frame);
        return frame.AddComponent<Image>();
    }

    public void Save(string name)
    {
        EndRow();
        _canvas.Size = new Vector2(_width, _top) * 2;
        Studio.Save(PictureMaker.Of([_canvas], new Rect(0, -_top, _width, _top)), name);
        _canvas.DestroyNow();
    }

    private void EndRow()
    {
        if (_row.Count == 0)
            return;
        var height = _row.Max(frame => frame.Height);
        for (var i = 0; i < _row.Count; i++)
            _row[i].Position = new Vector2(Gap + i * (cell.X + Gap) + cell.X / 2, -_top - height + _row[i].Height / 2);
        _width = MathF.Max(_width, Gap + _row.Count * (cell.X + Gap));
        _top += height + NameHeight + Gap;
        _row.Clear();
    }
}
