/*
 * Checks that ParticleSystemManager plays effects by name, takes them from a pool and gives them
 * back, and refuses what can't be played. The constructor starts the environment and then the
 * manager, and runs a frame before it touches the configuration. The tests play effects under one
 * parent object, move time on with Frames, and look at the object returned or at Complaints. Some
 * tests change the loaded configuration or the quality settings before they play.
 */
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Scene;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Content;

public sealed class ParticleSystemManagerTests : GameTest
{
    private readonly ParticleSystemManager _effects;
    private readonly SceneObject _parent;

    public ParticleSystemManagerTests()
    {
        EnvironmentManager.instance.Initialize();
        _parent = new SceneObject("Parent");
        _effects = ParticleSystemManager.instance;
        _effects.StartSteps(_effects.Initialize());
        Frames();
        // Makes the effects take their seed when they are played, whatever the configuration says;
        // the test of equal looks depends on it.
        _effects.config!.particleSystems.ForEach(effect => effect.seedOnPlay = true);
    }

    [Fact]
    public void An_effect_plays_from_the_pool_and_goes_back_when_it_has_run()
    {
        var effect = _effects.Play("RankUp", _parent)!;
        Assert.Same(_parent, effect.Parent);
        Assert.All(effect.GetComponentsBelow<ParticleEmitter>(), emitter => Assert.True(emitter.IsAlive));
        // The effect stays half a second longer than its emitter's duration. The loop stops about
        // a tenth of a second before that moment: with a duration of 1 it runs some 1.4 seconds,
        // and the effect must still hang on its parent. Two more frames take it past 1.5.
        var seconds = effect.GetComponent<ParticleEmitter>()!.Duration + 0.5;
        for (; seconds > 0.1; seconds -= 0.1)
            Frames(1, 0.1);
        Assert.Same(_parent, effect.Parent);
        Frames(2, 0.1);
        Assert.False(effect.ActiveInTree);
        // Getting the same object again proves that it went back to the pool and wasn't made anew.
        Assert.Same(effect, _effects.Play("RankUp", _parent));
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Plays_of_one_frame_look_the_same_and_those_of_others_differ()
    {
        var one = Seed();
        Assert.Equal(one, Seed());
        Frames();
        Assert.NotEqual(one, Seed());

        // Plays the effect anew at each call, so equal seeds come from separate plays and not from
        // reading one emitter twice.
        int Seed() => _effects.Play("Tap", _parent)!.GetComponent<ParticleEmitter>()!.Seed;
    }

    [Fact]
    public void What_cannot_be_played_is_refused()
    {
        // The first effect points to a template without an emitter, the second to one that doesn't
        // exist, and the third is barred on weak devices. The third is refused without a word, so
        // the expected messages skip names[2]. The names are collected first because the messages
        // use the effect's name, not the template's.
        _effects.config!.particleSystems[0].prefab = "Panel";
        _effects.config.particleSystems[1].prefab = "Nowhere";
        _effects.config.particleSystems[2].disableForLowEndDevices = true;
        var names = _effects.config.particleSystems.ConvertAll(effect => effect.name);
        Assert.All(["", "Snow", .. names[..3]], name => Assert.Null(_effects.Play(name, _parent)));
        Assert.Null(_effects.Play(names[3], null));
        Assert.Equal(
            [
                "Cannot play particle system; particleSystemName is null.",
                "Cannot play particle system; particleSystemConfig for Snow not found.",
                $"Cannot play particle system; {names[0]}does not have a particle system component.",
                "Unable to instantiate asset Nowhere; unable to find asset.",
                $"Cannot play particle system; unable to load prefab for {names[1]}.",
                "Cannot play particle system; parent is null.",
            ],
            Complaints);
        // The panel was already made when the missing emitter was noticed. It must land in the
        // pool instead of staying in the scene.
        Assert.Equal(1, AssetPoolManager.instance.GetPoolCount("Panel"));
    }

    [Fact]
    public void Low_end_devices_show_none_and_say_nothing()
    {
        // The quality settings are shared, so they are reset before the change and again at the
        // end; otherwise later tests would run on a weak device.
        QualitySettingsHelper.Reset();
        QualitySettingsHelper.GetQualitySettingsConfig()!.Android = new() { [SystemInfoHelper.deviceModel] = DeviceQuality.Low };
        Assert.Null(_effects.Play("Tap", _parent));
        Assert.Empty(Complaints);
        QualitySettingsHelper.Reset();
    }
}
