using System.Numerics;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Scene;

/// <summary>
/// Where an object is and how large. The rectangle hangs on anchors in the parent's rectangle; the local place is
/// that of the pivot, seen from the parent's pivot. All of it is right whenever it is read.
/// </summary>
public sealed partial class SceneObject
{
    private Vector2 _anchorMin = new(0.5f, 0.5f);
    private Vector2 _anchorMax = new(0.5f, 0.5f);
    private Vector2 _pivot = new(0.5f, 0.5f);
    private Vector2 _anchoredPosition;
    private Vector2 _sizeDelta;
    private Vector2 _scale = Vector2.One;
    private float _rotation;
    private Matrix3x2 _give = Matrix3x2.Identity;
    private Matrix3x2 _entrance = Matrix3x2.Identity;

    // An outdated object has only outdated ones below it, so marking stops at the first that is marked already.
    private bool _sizeOutdated = true;
    private bool _worldOutdated = true;
    private Vector2 _size;
    private Matrix3x2 _world;

    /// <summary>Lower left anchor, as fractions of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => _anchorMin; set => SetSize(ref _anchorMin, value); }

    public Vector2 AnchorMax { get => _anchorMax; set => SetSize(ref _anchorMax, value); }

    /// <summary>The point that places, turns and scales the object, as fractions of its own rectangle.</summary>
    public Vector2 Pivot { get => _pivot; set => SetSize(ref _pivot, value); }

    /// <summary>How much larger the rectangle is than the span between its anchors.</summary>
    public Vector2 SizeDelta { get => _sizeDelta; set => SetSize(ref _sizeDelta, value); }

    /// <summary>The pivot's place, seen from the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => _anchoredPosition;
        set
        {
            if (_anchoredPosition == value)
                return;
            _anchoredPosition = value;
            InvalidateWorld();
        }
    }

    /// <summary>The pivot's place, seen from the parent's pivot.</summary>
    public Vector2 LocalPosition
    {
        get => AnchorPoint + _anchoredPosition;
        set => AnchoredPosition = value - AnchorPoint;
    }

    /// <summary>In degrees, counter-clockwise.</summary>
    public float LocalRotation
    {
        get => _rotation;
        set
        {
            if (_rotation == value)
                return;
            _rotation = value;
            InvalidateWorld();
        }
    }

    /// <summary>A negative part mirrors the object with all below it.</summary>
    public Vector2 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            InvalidateWorld();
        }
    }

    /// <summary>
    /// A passing change on top of place, turn and scale, such as a button giving way under the finger. Whoever sets it
    /// takes it back; nobody else's placing is disturbed.
    /// </summary>
    public Matrix3x2 Give { get => _give; set => SetPassing(ref _give, value); }

    /// <summary>The same for how an object comes into view, so that a button can be pressed while it still settles.</summary>
    public Matrix3x2 Entrance { get => _entrance; set => SetPassing(ref _entrance, value); }

    public Vector2 Size
    {
        get
        {
            if (_sizeOutdated)
            {
                var parent = Parent?.Size ?? Vector2.Zero;
                _size = parent * (_anchorMax - _anchorMin) + _sizeDelta;
                _sizeOutdated = false;
            }
            return _size;
        }
        set => SizeDelta = value - (Parent?.Size ?? Vector2.Zero) * (_anchorMax - _anchorMin);
    }

    public float Width { get => Size.X; set => Size = new Vector2(value, Size.Y); }

    public float Height { get => Size.Y; set => Size = new Vector2(Size.X, value); }

    /// <summary>The rectangle as seen from the object's own pivot.</summary>
    public Rect LocalRect
    {
        get
        {
            var size = Size;
            return new Rect(-_pivot.X * size.X, -_pivot.Y * size.Y, size.X, size.Y);
        }
    }

    /// <summary>Turns points of this object into points of the scene.</summary>
    public Matrix3x2 World
    {
        get
        {
            if (_worldOutdated)
            {
                var local = Matrix3x2.CreateScale(_scale);
                if (_rotation != 0)
                    local *= Matrix3x2.CreateRotation(_rotation * MathF.PI / 180);
                local.Translation = LocalPosition;
                local = _give * _entrance * local;
                _world = Parent == null ? local : local * Parent.World;
                _worldOutdated = false;
            }
            return _world;
        }
    }

    /// <summary>The pivot's place in the scene.</summary>
    public Vector2 Position
    {
        get => World.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, World);

    public Vector2 ToLocal(Vector2 worldPoint) =>
        Matrix3x2.Invert(World, out var inverse) ? Vector2.Transform(worldPoint, inverse) : Vector2.Zero;

    /// <summary>Stretches the rectangle over the parent's, with a margin on each side.</summary>
    public void Fill(float margin = 0)
    {
        AnchorMin = Vector2.Zero;
        AnchorMax = Vector2.One;
        SizeDelta = new Vector2(-2 * margin);
        AnchoredPosition = Vector2.Zero;
    }

    /// <summary>
    /// Hangs the rectangle on one anchor along an axis (0: across, 1: upright). For layout groups, which place hundreds
    /// of objects: all in one step, and without telling the parent, since it is the one that asks.
    /// </summary>
    internal void PlaceAlong(int axis, float anchor, float position, float size)
    {
        if (_anchorMin[axis] != anchor || _anchorMax[axis] != anchor || _sizeDelta[axis] != size)
        {
            _anchorMin[axis] = _anchorMax[axis] = anchor;
            _sizeDelta[axis] = size;
            InvalidateSize();
        }
        if (_anchoredPosition[axis] != position)
        {
            _anchoredPosition[axis] = position;
            InvalidateWorld();
        }
    }

    /// <summary>Place, turn and scale in the scene, for keeping them under another parent.</summary>
    private (Vector2 Position, float Rotation, Vector2 Scale) WorldPlace
    {
        get
        {
            var rotation = _rotation;
            var scale = _scale;
            for (var above = Parent; above != null; above = above.Parent)
            {
                rotation = above._rotation + (above._scale.X * above._scale.Y < 0 ? -rotation : rotation);
                scale *= above._scale;
            }
            return (Position, rotation, scale);
        }
        set
        {
            var above = Parent?.WorldPlace ?? (Vector2.Zero, 0, Vector2.One);
            Position = value.Position;
            LocalRotation = (value.Rotation - above.Rotation) * (above.Scale.X * above.Scale.Y < 0 ? -1 : 1);
            LocalScale = new Vector2(Part(value.Scale.X, above.Scale.X), Part(value.Scale.Y, above.Scale.Y));

            static float Part(float whole, float above) => above == 0 ? 0 : whole / above;
        }
    }

    /// <summary>The point between the anchors that the pivot is measured from.</summary>
    private Vector2 AnchorPoint
    {
        get
        {
            if (Parent == null)
                return Vector2.Zero;
            var anchor = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
            return (anchor - Parent._pivot) * Parent.Size;
        }
    }

    private void SetPassing(ref Matrix3x2 field, Matrix3x2 value)
    {
        if (field == value)
            return;
        field = value;
        InvalidateWorld();
    }

    private void SetSize(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        InvalidateSize();
        Parent?.ChildrenChanged();
    }

    private void InvalidateSize()
    {
        if (!_sizeOutdated)
        {
            _sizeOutdated = true;
            if (!IsTemplate)
            {
                for (var i = 0; i < _components.Count; i++)
                    _components[i].Notify(Hook.SizeChanged);
            }
            foreach (var child in _children)
                child.InvalidateSize();
        }
        InvalidateWorld();
    }

    private void InvalidateWorld()
    {
        if (_worldOutdated)
            return;
        _worldOutdated = true;
        Redraw.Request();
        foreach (var child in _children)
            child.InvalidateWorld();
    }
}
