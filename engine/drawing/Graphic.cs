using System.Numerics;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Drawing;

/// <summary>Something that can be seen: it fills its object's rectangle with a picture or a text.</summary>
public abstract class Graphic : Component
{
    public Color Color
    {
        get;
        set
        {
            if (field == value)
                return;
            // Without OnValueChanged: texts needn't be laid out anew.
            field = value;
            Redraw.Request();
        }
    } = Color.White;

    /// <summary>Whether the pointer stops here, so that the object or one above it gets the tap.</summary>
    public bool TakesPointers { get; set; } = true;

    /// <summary>
    /// Where it draws, as seen from the object's pivot. Nothing is drawn when this lies out of the picture, so it must
    /// be told when a graphic goes beyond its rectangle.
    /// </summary>
    public virtual Rect Extent => Object.LocalRect;

    /// <summary>Whether a point, as seen from the object's pivot, is on this graphic.</summary>
    public virtual bool Covers(Vector2 localPoint) => Object.LocalRect.Contains(localPoint);

    /// <summary>Tells the context what the graphic looks like now. Rectangles are seen from the object's pivot.</summary>
    protected internal abstract void Draw(DrawContext context);

    protected override void OnValueChanged() => Redraw.Request();
}
