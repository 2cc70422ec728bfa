using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Moves something from where it is to an end, over some time:
/// <c>Tween.Move(box, target, 0.5f).Ease(Easing.OutBack).Delay(1).OnDone(Close);</c>
/// It goes on while its object is inactive, and ends without a word when the object is destroyed or somebody cancels it.
/// </summary>
public sealed class Tween
{
    private readonly SceneObject _owner;
    private readonly MovingValue _value;
    private readonly object _target;
    private readonly Vector4 _to;
    private readonly float _seconds;
    private readonly int _firstFrame = Clock.FrameCount;
    private Vector4? _from;
    private Easing _easing = Easing.OutQuad;
    private Action? _done;
    private float _delay;
    private int _rounds = 1;
    private bool _comesBack;
    private bool _isRealTime;
    private float _elapsed;

    private Tween(SceneObject owner, MovingValue value, object target, Vector4 to, float seconds)
    {
        _owner = owner;
        _value = value;
        _target = target;
        _to = to;
        _seconds = seconds;
        TweenRunner.Add(this);
    }

    public bool IsPaused { get; set; }

    /// <summary>Came to its end, failed or was cancelled.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Calls back with a number between two others, each frame until the last.</summary>
    public static Tween Value(SceneObject owner, float from, float to, float seconds, Action<float> set) =>
        new(owner, MovingValue.Value, set, new Vector4(to), seconds) { _from = new Vector4(from) };

    public static Tween Move(SceneObject sceneObject, Vector2 to, float seconds) =>
        new(sceneObject, MovingValue.Position, sceneObject, MovingValue.Pair(to), seconds);

    public static Tween MoveAnchored(SceneObject sceneObject, Vector2 to, float seconds) =>
        new(sceneObject, MovingValue.AnchoredPosition, sceneObject, MovingValue.Pair(to), seconds);

    public static Tween Scale(SceneObject sceneObject, Vector2 to, float seconds) =>
        new(sceneObject, MovingValue.Scale, sceneObject, MovingValue.Pair(to), seconds);

    /// <summary>To an angle in degrees, counter-clockwise; a full turn more than now turns once around.</summary>
    public static Tween Rotate(SceneObject sceneObject, float to, float seconds) =>
        new(sceneObject, MovingValue.Rotation, sceneObject, new Vector4(to), seconds);

    public static Tween Color(Graphic graphic, Color to, float seconds) =>
        new(graphic.Object, MovingValue.Color, graphic, MovingValue.Four(to), seconds);

    public static Tween Alpha(CanvasGroup group, float to, float seconds) =>
        new(group.Object, MovingValue.GroupAlpha, group, new Vector4(to), seconds);

    /// <summary>Ends all tweens of an object where they are.</summary>
    public static void CancelAll(SceneObject sceneObject) => TweenRunner.CancelAll(sceneObject);

    public Tween Ease(Easing easing)
    {
        _easing = easing;
        return this;
    }

    /// <summary>The start is where the thing is when the delay is over.</summary>
    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Not slowed or stopped with the game's time.</summary>
    public Tween InRealTime()
    {
        _isRealTime = true;
        return this;
    }

    /// <summary>Plays so many rounds; -1 never ends. Every second one can lead back, so 2 is there and back.</summary>
    public Tween Repeat(int rounds = -1, bool comesBack = false)
    {
        _rounds = rounds;
        _comesBack = comesBack;
        return this;
    }

    public Tween OnDone(Action done)
    {
        _done += done;
        return this;
    }

    /// <summary>Ends it where it is; nobody is told.</summary>
    public void Cancel() => IsOver = true;

    internal bool Belongs(SceneObject sceneObject) => _owner == sceneObject;

    internal void Advance()
    {
        if (!_owner.Exists())
            IsOver = true;
        if (IsOver || IsPaused)
            return;
        // The frame in which it is made shows its start.
        var isFirstFrame = _firstFrame == Clock.FrameCount;
        if (!isFirstFrame)
            _elapsed += _isRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime;
        var time = _elapsed - _delay;
        if (time < 0)
            return;
        var from = _from ??= _value.Get(_target);
        var round = _seconds > 0 ? time / _seconds : float.PositiveInfinity;
        var isLast = round >= _rounds && (_rounds >= 0 || _seconds <= 0);
        _value.Set(_target, Vector4.Lerp(from, _to, isLast ? End : _easing.At(PlaceIn(round))));
        if (!isLast || isFirstFrame || IsOver)
            return;
        IsOver = true;
        _done.Raise();
    }

    private float End => _comesBack && _rounds % 2 == 0 ? 0 : 1;

    /// <summary>From 0 to 1, and back to 0 in rounds that lead back.</summary>
    private float PlaceIn(float round)
    {
        var place = round - MathF.Floor(round);
        return _comesBack && (int)round % 2 == 1 ? 1 - place : place;
    }
}
