namespace Moonforge.Engine.UI;

/// <summary>How a control goes down under the finger, springs back, and shakes its head when it is locked.</summary>
internal struct PressMotion
{
    private const float SinkTime = 0.06f;
    private const float RiseTime = 0.24f;
    private const float ShakeTime = 0.27f;

    // The shortest tap is seen too: the control goes all the way down before it comes up.
    private bool _isSinking;
    private float _risen;
    private float _shaken;
    private bool _isRising;
    private bool _isShaking;

    /// <summary>From 0, at rest, to 1, all the way down. It springs a little above its place on the way back.</summary>
    public float Depth { get; private set; }

    /// <summary>How far it is to the side, from -1 to 1.</summary>
    public float Sway { get; private set; }

    public readonly bool IsDown => _isSinking;

    public readonly bool IsMoving => _isSinking || _isRising || _isShaking;

    public void Sink()
    {
        _isSinking = true;
        _isRising = false;
    }

    public void Shake()
    {
        _isShaking = true;
        _shaken = 0;
    }

    /// <param name="isHeld">The finger keeps it down.</param>
    public void Advance(float seconds, bool isHeld)
    {
        if (_isSinking)
            Sink(seconds, isHeld);
        else if (_isRising)
            Rise(seconds);
        if (_isShaking)
            Shake(seconds);
    }

    private void Sink(float seconds, bool isHeld)
    {
        Depth = MathF.Min(Depth + seconds / SinkTime, 1);
        _isSinking = isHeld || Depth < 1;
        _isRising = !_isSinking;
        _risen = 0;
    }

    private void Rise(float seconds)
    {
        _risen = MathF.Min(_risen + seconds / RiseTime, 1);
        _isRising = _risen < 1;
        Depth = _isRising ? MathF.Cos(1.5f * MathF.PI * _risen) * (1 - _risen * _risen) : 0;
    }

    private void Shake(float seconds)
    {
        _shaken = MathF.Min(_shaken + seconds / ShakeTime, 1);
        _isShaking = _shaken < 1;
        Sway = _isShaking ? MathF.Sin(4 * MathF.PI * _shaken) * (1 - _shaken) : 0;
    }
}
