using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using SkiaSharp;

namespace Moonforge.Engine.Drawing;

/// <summary>
/// A picture that takes long to make and isn't needed often: it is made anew a few times a second, on another thread,
/// while the last one is shown.
/// </summary>
internal sealed class SlowPicture(double secondsBetween)
{
    private Task<SKImage>? _work;
    private double? _due;

    /// <summary>Whether a new one should be begun.</summary>
    public bool IsDue => _due == null || (_work == null && Clock.RealTime >= _due);

    /// <summary>The next one is made at once.</summary>
    public void Restart() => _due = null;

    /// <summary>Waits for the other thread, and forgets what it was at.</summary>
    public void Finish()
    {
        _work?.Result.Dispose();
        _work = null;
    }

    public void Begin(Func<SKImage> make)
    {
        Finish();
        _work = _due == null ? Task.FromResult(make()) : Task.Run(make);
        _due = Clock.RealTime + secondsBetween;
    }

    /// <summary>The new one, if it is ready.</summary>
    public SKImage? Take()
    {
        if (_work is not { IsCompleted: true })
        {
            // What has changed must be seen in the end, even when nothing else happens.
            Redraw.Request();
            return null;
        }
        var made = _work.Result;
        _work = null;
        return made;
    }
}
