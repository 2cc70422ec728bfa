using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Shows a picture whose named groups are objects of their own, so that an animator can move them. They lie behind all
/// other children and grow with the figure's rectangle, which takes the pointer: parts that turn reach far beyond it.
/// </summary>
public sealed class Figure : Graphic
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
            _parts = value == null ? [] : [.. SpriteLibrary.PartsOf(value.Name).Select(part => Add(part, Object))];
            for (var i = 0; i < _parts.Count; i++)
                _parts[i].SiblingIndex = i;
            foreach (var animator in Object.Components.OfType<Animator>())
                animator.OnPartsChanged();
        }
    }

    /// <summary>How much larger the figure is shown than it is drawn in its file.</summary>
    public float Scale => Picture == null ? 1 : Object.Width / Picture.Size.X;

    /// <summary>The parts draw themselves.</summary>
    protected internal override void Draw(DrawContext context) { }

    private static SceneObject Add(SpritePart part, SceneObject parent)
    {
        var added = new SceneObject(part.Name, parent);
        added.Fill();
        added.Pivot = part.Pivot;
        if (part.Sprite != null)
        {
            var image = added.AddComponent<Image>();
            image.Sprite = part.Sprite;
            image.TakesPointers = false;
        }
        added.SetActive(!part.IsHidden);
        foreach (var below in part.Parts)
            Add(below, added);
        return added;
    }
}
