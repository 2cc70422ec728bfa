using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Moves a value from one end to the other over some time. It goes on while its object is inactive, and ends without a
/// word when the object is destroyed or somebody cancels it.
/// </summary>
public sealed class Tween
{
    private readonly SceneObject _object;
    private readonly Action<float> _set;
    private readonly float _seconds;
    private Func<float, float> _ease = Easing.OutQuad;
    private Action? _done;
    private float _delay;
    private int _rounds = 1;
    private bool _comesBack;
    private bool _isRealTime;
    private float _elapsed;

    private Tween(SceneObject sceneObject, float seconds, Action<float> set)
    {
        _object = sceneObject;
        _seconds = seconds;
        _set = set;
        TweenRunner.Add(this);
    }

    public bool IsPaused { get; set; }

    public bool IsOver { get; private set; }

    /// <summary>Calls back with a number between two others, each frame until the last.</summary>
    public static Tween Value(SceneObject owner, float from, float to, float seconds, Action<float> set) =>
        new(owner, seconds, t => set(from + (to - from) * t));

    public static Tween Move(SceneObject sceneObject, Vector2 to, float seconds)
    {
        var from = sceneObject.LocalPosition;
        return new(sceneObject, seconds, t => sceneObject.LocalPosition = Vector2.Lerp(from, to, t));
    }

    public static Tween MoveAnchored(SceneObject sceneObject, Vector2 to, float seconds)
    {
        var from = sceneObject.AnchoredPosition;
        return new(sceneObject, seconds, t => sceneObject.AnchoredPosition = Vector2.Lerp(from, to, t));
    }

    public static Tween Scale(SceneObject sceneObject, Vector2 to, float seconds)
    {
        var from = sceneObject.LocalScale;
        return new(sceneObject, seconds, t => sceneObject.LocalScale = Vector2.Lerp(from, to, t));
    }

    /// <summary>In degrees, counter-clockwise; more than a full turn is allowed.</summary>
    public static Tween Rotate(SceneObject sceneObject, float by, float seconds)
    {
        var from = sceneObject.LocalRotation;
        return new(sceneObject, seconds, t => sceneObject.LocalRotation = from + by * t);
    }

    public static Tween Color(Graphic graphic, Color to, float seconds)
    {
        var from = graphic.Color;
        return new(graphic.Object, seconds, t => graphic.Color = Values.Color.Lerp(from, to, t));
    }

    public static Tween Alpha(CanvasGroup group, float to, float seconds)
    {
        var from = group.Alpha;
        return new(group.Object, seconds, t => group.Alpha = from + (to - from) * t);
    }

    /// <summary>Ends all tweens of an object where they are.</summary>
    public static void CancelAll(SceneObject sceneObject) => TweenRunner.CancelAll(sceneObject);

    public Tween Ease(Func<float, float> ease)
    {
        _ease = ease;
        return this;
    }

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

    /// <summary>Plays so many rounds; -1 never ends. Every second one can lead back.</summary>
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

    internal bool Belongs(SceneObject sceneObject) => _object == sceneObject;

    internal void Advance()
    {
        if (!_object.Exists())
            IsOver = true;
        if (IsOver || IsPaused)
            return;
        _elapsed += _isRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime;
        var round = _seconds > 0 ? (_elapsed - _delay) / _seconds : 1;
        if (_elapsed < _delay)
            return;
        var isLast = _rounds >= 0 && (round >= _rounds || _seconds <= 0);
        _set(_ease(PlaceInRound(isLast ? _rounds : round, isLast)));
        if (!isLast || IsOver)
            return;
        IsOver = true;
        _done.Raise();
    }

    /// <summary>From 0 to 1, and back to 0 in rounds that lead back.</summary>
    private float PlaceInRound(float round, bool isLast)
    {
        var whole = isLast ? (int)round - 1 : (int)round;
        var place = round - whole;
        return _comesBack && whole % 2 == 1 ? 1 - place : place;
    }
}
