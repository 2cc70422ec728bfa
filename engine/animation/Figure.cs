using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Shows a picture whose named groups are objects of their own, so that an animator can move them. They lie behind all
/// other children and grow with the figure's rectangle.
/// </summary>
public sealed class Figure : Component
{
    private List<SceneObject> _parts = [];

    public Sprite? Picture
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            _parts.ForEach(part => part.DestroyNow());
            _parts = value == null ? [] : Add(SpriteLibrary.PartsOf(value.Name), Object, Whole);
            for (var i = 0; i < _parts.Count; i++)
                _parts[i].SiblingIndex = i;
        }
    }

    /// <summary>How much larger the figure is shown than it is drawn in its file.</summary>
    public float Scale => Picture == null ? 1 : Object.Width / Picture.Size.X;

    private Rect Whole => new(0, 0, Picture!.Size.X, Picture.Size.Y);

    private List<SceneObject> Add(IEnumerable<SpritePart> parts, SceneObject parent, Rect around) =>
        [.. parts.Select(part => Add(part, parent, around))];

    /// <summary>Hangs a part on fractions of the rectangle around it, so that it grows along.</summary>
    private SceneObject Add(SpritePart part, SceneObject parent, Rect around)
    {
        var corner = part.Position - part.Pivot * part.Size;
        var rect = part.Sprite == null ? Whole : new Rect(corner.X, corner.Y, part.Size.X, part.Size.Y);
        var added = new SceneObject(part.Name, parent)
        {
            AnchorMin = Fraction(rect.Left, rect.Bottom, around),
            AnchorMax = Fraction(rect.Right, rect.Top, around),
            Pivot = Fraction(part.Position.X, part.Position.Y, rect),
        };
        if (part.Sprite != null)
            added.AddComponent<Image>().Sprite = part.Sprite;
        added.SetActive(!part.IsHidden);
        Add(part.Parts, added, rect);
        return added;
    }

    private static Vector2 Fraction(float x, float y, Rect rect) => new((x - rect.Left) / rect.Width, (y - rect.Bottom) / rect.Height);
}
