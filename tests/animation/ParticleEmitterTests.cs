using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Animation;

public class ParticleEmitterTests : SceneTest
{
    private readonly ParticleEmitter _sparks;

    public ParticleEmitterTests()
    {
        _sparks = new SceneObject("Sparks") { Size = new Vector2(10) }.AddComponent<ParticleEmitter>();
        _sparks.Stop();
        _sparks.Sprite = SpriteLibrary.Get("GlowWhite");
        _sparks.Sizes = new Vector2(0.2f);
        _sparks.Life = new Vector2(0.5f);
        _sparks.Duration = 1;
        _sparks.Seed = 7;
    }

    [Fact]
    public void It_is_alive_until_the_last_particle_has_gone()
    {
        _sparks.Burst = 3;
        _sparks.Play();
        Frames(1, 0.2);
        Assert.True(Brightness() > 0);
        Frames(2, 0.2);
        Assert.Equal((true, 0), (_sparks.IsPlaying, Brightness()));
        Frames(3, 0.2);
        Assert.False(_sparks.IsAlive);

        _sparks.Play();
        _sparks.Stop();
        Assert.Equal((false, true), (_sparks.IsPlaying, _sparks.IsAlive));
        _sparks.Clear();
        Assert.False(_sparks.IsAlive);
    }

    [Fact]
    public void Particles_fly_where_they_are_sent_and_gravity_pulls_them_back()
    {
        _sparks.Burst = 20;
        _sparks.Spread = 20;
        _sparks.Speed = new Vector2(100, 200);
        _sparks.Gravity = new Vector2(0, -1000);
        _sparks.Play();
        Frames(4, 0.025);
        Assert.True(_sparks.Extent.Center.Y > 0, $"{_sparks.Extent}");
        Frames(14, 0.025);
        Assert.True(_sparks.Extent.Center.Y < 0, $"{_sparks.Extent}");
    }

    [Fact]
    public void A_rate_fills_up_to_the_most_and_the_same_seed_looks_the_same()
    {
        _sparks.Rate = 100;
        _sparks.Loops = true;
        _sparks.Most = 10;
        var first = Extent();
        _sparks.Clear();
        Assert.Equal(first, Extent());
        _sparks.Clear();
        _sparks.Seed = 8;
        Assert.NotEqual(first, Extent());

        Rect Extent()
        {
            _sparks.Play();
            Frames(20);
            return _sparks.Extent;
        }
    }

    [Fact]
    public void It_goes_with_its_object_and_in_real_time_when_told()
    {
        Clock.TimeScale = 0;
        _sparks.Burst = 1;
        _sparks.Object.SetActive(false);
        Assert.False(_sparks.IsAlive);
        _sparks.Object.SetActive(true);
        Frames(10, 0.3);
        Assert.True(_sparks.IsAlive);
        _sparks.IsRealTime = true;
        Frames(10, 0.3);
        Assert.False(_sparks.IsAlive);
    }

    [Fact]
    public void Its_frames_make_no_garbage()
    {
        _sparks.Rate = 50;
        _sparks.Loops = true;
        _sparks.Play();
        Frames(100);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Frames(100);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 1000);
    }

    private int Brightness()
    {
        using var picture = PictureMaker.Of([_sparks.Object], new Rect(-50, -50, 100, 100));
        return Enumerable.Range(0, 100 * 100).Sum(i => picture.PixelAt(i % 100, i / 100).A);
    }
}
