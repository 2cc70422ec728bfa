using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.Animation;

/// <summary>
/// Throws out small sprites that live for a moment: sparks, dust, smoke. It starts whenever its object becomes active, and
/// they move with it.
/// Where two numbers are asked for, each particle gets one between them.
/// </summary>
public sealed class ParticleEmitter : Graphic
{
    /// <summary>Tinted sprites are kept as pixels, so colours change in steps.</summary>
    private const int ColorSteps = 8;

    private Particle[] _particles = [];
    private int _count;
    private float _due;
    private float _time;
    private uint _random;
    private Rect _extent;

    public Sprite? Sprite { get; set; }

    /// <summary>Seconds for which particles come, from each start.</summary>
    public float Duration { get; set; } = 1;

    public bool Loops { get; set; }

    /// <summary>Goes on while the game's time is slowed or stands still.</summary>
    public bool IsRealTime { get; set; }

    /// <summary>Particles a second.</summary>
    public float Rate { get; set; }

    /// <summary>Particles that come all at once at the beginning of each round.</summary>
    public int Burst { get; set; }

    /// <summary>More than this are never there at a time.</summary>
    public int Most { get; set; } = 100;

    /// <summary>In seconds.</summary>
    public Vector2 Life { get; set; } = Vector2.One;

    /// <summary>Units a second.</summary>
    public Vector2 Speed { get; set; } = new(100);

    /// <summary>The middle of the directions, in degrees; 90 is up.</summary>
    public float Direction { get; set; } = 90;

    /// <summary>How many degrees the directions cover.</summary>
    public float Spread { get; set; } = 360;

    /// <summary>Units a second that the speed changes by in each second.</summary>
    public Vector2 Gravity { get; set; }

    /// <summary>Times the sprite's own size.</summary>
    public Vector2 Sizes { get; set; } = Vector2.One;

    /// <summary>How much of its size a particle has left at its end.</summary>
    public float EndSize { get; set; } = 1;

    /// <summary>Degrees a second.</summary>
    public Vector2 Spin { get; set; }

    /// <summary>Particles begin in the emitter's own colour and end in this one.</summary>
    public Color EndColor { get; set; } = Color.White.WithAlpha(0);

    /// <summary>The same number gives the same particles.</summary>
    public int Seed { get; set; }

    /// <summary>Still throws out particles.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Throws out particles, or has some left.</summary>
    public bool IsAlive => IsPlaying || _count > 0;

    public override Rect Extent => _extent;

    /// <summary>Starts from the beginning; particles that are there stay.</summary>
    public void Play()
    {
        _random = (uint)Seed * 2654435769 + 0x9E3779B9 | 1;
        IsPlaying = true;
        _time = _due = 0;
        Add(Burst);
    }

    /// <summary>No more particles come; those that are there live out their time.</summary>
    public void Stop() => IsPlaying = false;

    /// <summary>Takes away all particles.</summary>
    public void Clear()
    {
        _count = 0;
        Redraw.Request();
    }

    protected internal override void OnEnabled() => Play();

    protected internal override void OnDisabled()
    {
        Stop();
        Clear();
    }

    protected internal override void OnAnimate()
    {
        if (!IsAlive)
            return;
        var seconds = IsRealTime ? Clock.UnscaledDeltaTime : Clock.DeltaTime;
        Move(seconds);
        if (IsPlaying)
            Emit(seconds);
        Measure();
        Redraw.Request();
    }

    protected internal override void Draw(DrawContext context)
    {
        if (Sprite == null)
            return;
        var toPixels = context.ToPixels;
        var rect = new Rect(-Sprite.Size.X / 2, -Sprite.Size.Y / 2, Sprite.Size.X, Sprite.Size.Y);
        for (var i = 0; i < _count; i++)
        {
            ref readonly var particle = ref _particles[i];
            var matrix = Matrix3x2.CreateScale(SizeOf(particle)) * Matrix3x2.CreateRotation(particle.Angle * MathF.PI / 180);
            matrix.Translation = particle.Position;
            context.ToPixels = matrix * toPixels;
            context.DrawSprite(Sprite, rect, ColorOf(particle));
        }
        context.ToPixels = toPixels;
    }

    private void Move(float seconds)
    {
        var living = 0;
        for (var i = 0; i < _count; i++)
        {
            var particle = _particles[i];
            particle.Age += seconds / particle.Life;
            if (particle.Age >= 1)
                continue;
            particle.Velocity += Gravity * seconds;
            particle.Position += particle.Velocity * seconds;
            particle.Angle += particle.Spin * seconds;
            _particles[living++] = particle;
        }
        _count = living;
    }

    private void Emit(float seconds)
    {
        _time += seconds;
        _due += Rate * seconds;
        Add((int)_due);
        _due -= (int)_due;
        if (_time < Duration)
            return;
        _time = 0;
        if (Loops)
            Add(Burst);
        else
            IsPlaying = false;
    }

    private void Add(int count)
    {
        if (_particles.Length != Most)
            Array.Resize(ref _particles, Most);
        for (; count > 0 && _count < Most; count--)
        {
            var angle = (Direction + Spread * (Random() - 0.5f)) * MathF.PI / 180;
            var area = Object.LocalRect;
            _particles[_count++] = new Particle
            {
                Position = new Vector2(area.X + area.Width * Random(), area.Y + area.Height * Random()),
                Velocity = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * Between(Speed),
                Life = MathF.Max(Between(Life), 0.001f),
                Size = Between(Sizes),
                Angle = Spin == Vector2.Zero ? 0 : 360 * Random(),
                Spin = Between(Spin),
            };
        }
    }

    /// <summary>The rectangle in which all particles lie.</summary>
    private void Measure()
    {
        var low = Vector2.Zero;
        var high = Vector2.Zero;
        var reach = (Sprite?.Size.Length() ?? 0) / 2;
        for (var i = 0; i < _count; i++)
        {
            var around = new Vector2(reach * SizeOf(_particles[i]));
            low = Vector2.Min(low, _particles[i].Position - around);
            high = Vector2.Max(high, _particles[i].Position + around);
        }
        _extent = new Rect(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    private float SizeOf(in Particle particle) => particle.Size * (1 + (EndSize - 1) * particle.Age);

    private Color ColorOf(in Particle particle)
    {
        var color = Color.Lerp(Color, EndColor, MathF.Floor(particle.Age * ColorSteps) / ColorSteps);
        // Most of a particle's life is to be seen.
        return color.WithAlpha(Color.A + (EndColor.A - Color.A) * particle.Age * particle.Age);
    }

    private float Between(Vector2 ends) => ends.X + (ends.Y - ends.X) * Random();

    /// <summary>From 0 to 1; a generator of its own, so that effects can be repeated and don't disturb the game's luck.</summary>
    private float Random()
    {
        _random ^= _random << 13;
        _random ^= _random >> 17;
        _random ^= _random << 5;
        return _random / (float)uint.MaxValue;
    }

    private struct Particle
    {
        public Vector2 Position;
        public Vector2 Velocity;
        public float Age;
        public float Life;
        public float Size;
        public float Angle;
        public float Spin;
    }
}
