namespace Moonforge.Engine.Drawing;

/// <summary>Cannot be seen; takes the pointer on its rectangle.</summary>
public sealed class HitArea : Graphic
{
    protected internal override void Draw(DrawContext context) { }
}
