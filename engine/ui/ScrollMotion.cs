using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>
/// How scrolled content moves along one axis. All of it is worked out from the time that passed, so that it looks the
/// same at any frame rate.
/// </summary>
internal struct ScrollMotion
{
    /// <summary>The share of its speed that free content loses in a second, as an exponent.</summary>
    private const float Friction = 2.5f;
    private const float SlowestSpeed = 10;

    /// <summary>How hard content beyond an end is pulled back, and how fast it follows a turned wheel.</summary>
    private const float Pull = 24;

    /// <summary>Seconds over which the speed of a drag is taken.</summary>
    private const float Memory = 0.04f;

    private float _wheel;
    private float _dragTime;

    /// <summary>In units a second.</summary>
    public float Speed { get; private set; }

    public readonly bool IsMoving => Speed != 0 || _wheel != 0;

    public void Stop() => Speed = _wheel = _dragTime = 0;

    public void Turn(float way) => _wheel += way;

    /// <summary>Takes the speed of a drag from its last moments.</summary>
    public void Measure(float way, float seconds)
    {
        if (seconds <= 0)
            return;
        var before = 1 - MathF.Exp(-_dragTime / Memory);
        _dragTime += seconds;
        var after = 1 - MathF.Exp(-_dragTime / Memory);
        var fade = MathF.Exp(-seconds / Memory);
        Speed = (Speed * before * fade + way / seconds * (1 - fade)) / after;
    }

    /// <summary>Where free content is after some seconds. Its places reach from 0 to the end, and a little beyond.</summary>
    public float Glide(float place, float end, bool inertia, float seconds)
    {
        _dragTime = 0;
        var aim = place.Clamp(0, end);
        if (place != aim)
            return Spring(place, aim, Pull, seconds);
        place += Roll(seconds);
        if (_wheel != 0)
            place = FollowWheel(place, end, seconds);
        if (!inertia)
            Speed = 0;
        return place;
    }

    /// <summary>Pulls content to a place, as a spring does that doesn't swing.</summary>
    public float Spring(float place, float aim, float pull, float seconds)
    {
        var away = place - aim;
        var push = Speed + pull * away;
        var fade = MathF.Exp(-pull * seconds);
        Speed = (Speed - pull * push * seconds) * fade;
        away = (away + push * seconds) * fade;
        if (MathF.Abs(away) > 0.5f || MathF.Abs(Speed) > SlowestSpeed)
            return aim + away;
        Stop();
        return aim;
    }

    /// <summary>Where content is that is dragged beyond an end: it follows less and less.</summary>
    public static float Resist(float place, float end, float viewSize)
    {
        var aim = place.Clamp(0, end);
        var beyond = MathF.Abs(place - aim) * 0.55f;
        return aim + MathF.Sign(place - aim) * viewSize * beyond / (beyond + viewSize);
    }

    private float Roll(float seconds)
    {
        if (MathF.Abs(Speed) < SlowestSpeed)
            Speed = 0;
        var fade = MathF.Exp(-Friction * seconds);
        var way = Speed * (1 - fade) / Friction;
        Speed *= fade;
        return way;
    }

    private float FollowWheel(float place, float end, float seconds)
    {
        var step = MathF.Abs(_wheel) < 1 ? _wheel : _wheel * (1 - MathF.Exp(-Pull * seconds));
        _wheel -= step;
        var next = (place + step).Clamp(0, end);
        if (next != place + step)
            _wheel = 0;
        return next;
    }
}
