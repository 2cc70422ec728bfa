using System.Numerics;
using Moonforge.Engine.Values;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>Takes down what graphics look like, to be painted afterwards. One context serves a whole picture.</summary>
public sealed partial class DrawContext
{
    /// <summary>All that is in the picture, from the back to the front.</summary>
    internal List<DrawCall> Calls { get; } = [];

    /// <summary>The pixels on which anything can be seen.</summary>
    internal SKRectI Clip { get; set; }

    /// <summary>What else cuts off what is drawn.</summary>
    internal SoftEdge? Edge { get; set; }

    /// <summary>The picture is made once, so nothing is put off until it has come to rest.</summary>
    internal bool IsFinal { get; set; }

    /// <summary>Turns points of the graphic's object (y up) into pixels of the picture (y down).</summary>
    public Matrix3x2 ToPixels { get; set; }

    /// <summary>Pixels to a unit for an object that isn't scaled itself.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The groups' alpha, multiplied.</summary>
    public float Alpha { get; set; } = 1;

    internal bool IsUpright => MathF.Abs(ToPixels.M12) < 0.00001f && MathF.Abs(ToPixels.M21) < 0.00001f;

    /// <summary>Neither turned nor scaled, but for mirroring: what is drawn may lie on whole pixels.</summary>
    internal bool IsAtRest =>
        IsUpright
        && MathF.Abs(MathF.Abs(ToPixels.M11) - Scale) < 0.0001f && MathF.Abs(MathF.Abs(ToPixels.M22) - Scale) < 0.0001f;

    /// <summary>Fills a rectangle of the graphic's object with a colour.</summary>
    public void FillRect(Rect rect, Color color)
    {
        var call = Cover(rect, IsUpright) with { Paint = Paintings.Fill, Tint = Fade(color) };
        Add(call with { IsSolid = IsUpright && call.Tint.A == 255 });
    }

    /// <summary>Draws a picture over a rectangle of the graphic's object.</summary>
    public void DrawTexture(RenderTexture texture, Rect rect, Color color)
    {
        if (texture.Picture is not { } picture)
            return;
        var isEven = IsUpright && !IsMirrored;
        var call = Cover(rect, isEven) with { Paint = Paintings.Show, What = picture, Tint = Fade(color) };
        var fits = isEven && call.Area.Size == picture.Info.Size;
        Add(call with { IsSolid = fits && call.Tint.A == 255 && picture.Info.IsOpaque, IsWhole = !fits });
    }

    /// <summary>Only a rectangle of the object is drawn on from now on: by this graphic, or below this mask.</summary>
    public void Cut(Rect rect, float radius = 0)
    {
        if (radius == 0 && IsUpright)
        {
            Clip = Clip.And(ToWholePixels(rect));
            return;
        }
        Edge = new SoftEdge(rect.Size, radius, PlaceOf(rect), Edge);
        Clip = Clip.And(ReachOf(rect));
    }

    /// <summary>Whether a rectangle of the object reaches into the picture, on whole pixels too.</summary>
    internal bool CanSee(Rect rect) => Clip.And(SKRectI.Inflate(ReachOf(rect), 1, 1)).HasPixels();

    internal void Add(DrawCall call) => Add(call, call.Place.Reach(call.Area));

    /// <param name="reach">The pixels that it can reach.</param>
    internal void Add(DrawCall call, SKRectI reach)
    {
        call.Bounds = reach.And(Clip);
        if (!call.Bounds.HasPixels() || call.Tint.A == 0)
            return;
        call.Edge = Edge;
        call.IsSolid &= Edge == null;
        call.IsWhole |= Edge != null;
        Calls.Add(call);
    }

    /// <summary>The colour with the groups' alpha.</summary>
    internal Color32 Fade(Color color) => color.WithAlpha(color.A * Alpha).To32();

    /// <summary>For drawing in units, with y down from the upper left corner of a rectangle.</summary>
    internal Matrix3x2 PlaceOf(Rect rect)
    {
        var corner = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        return new Matrix3x2(ToPixels.M11, ToPixels.M12, -ToPixels.M21, -ToPixels.M22, corner.X, corner.Y);
    }

    private SKRectI ReachOf(Rect rect) => ToPixels.Reach(new SKRect(rect.Left, rect.Bottom, rect.Right, rect.Top));

    /// <summary>A call that covers a rectangle of the graphic's object, on whole pixels or softly.</summary>
    private DrawCall Cover(Rect rect, bool isEven) => isEven
        ? new() { Place = Matrix3x2.Identity, Area = ToWholePixels(rect) }
        : new() { Place = PlaceOf(rect), Area = SKRect.Create(rect.Width, rect.Height), IsWhole = true };

    /// <summary>A rectangle of an object that isn't turned, on the pixels that sprites of its size take.</summary>
    private SKRectI ToWholePixels(Rect rect)
    {
        var one = Vector2.Transform(new Vector2(rect.Left, rect.Top), ToPixels);
        var other = Vector2.Transform(new Vector2(rect.Right, rect.Bottom), ToPixels);
        var corner = Vector2.Min(one, other);
        var size = Vector2.Abs(other - one);
        return SKRectI.Create((int)MathF.Round(corner.X), (int)MathF.Round(corner.Y), (int)MathF.Round(size.X), (int)MathF.Round(size.Y));
    }
}
