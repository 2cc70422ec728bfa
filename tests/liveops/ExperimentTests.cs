using Moonforge.Engine.Time;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.LiveOps;

public sealed class ExperimentTests : GameTest
{
    private readonly DataFiles _data = new();

    public ExperimentTests() => _data.Write("data/config/ExperimentsConfig.json", """
        {
            "experiments": [
                {
                    "name": "Lamp",
                    "variants": [
                        { "name": "Nobody_s" },
                        { "name": "Warm_1", "percent": 50, "isDefault": true },
                        { "name": "Cold", "percent": 50, "replacementAssetPaths": { "Lamp": "BlueLamp" } }
                    ]
                },
                {
                    "name": "Late", "variants": [{ "name": "On", "percent": 1, "isDefault": true }],
                    "prereqs": [{ "$type": "FlagPrerequisite", "key": "isLate", "value": true }]
                }
            ]
        }
        """);

    private static ExperimentManager Experiments => ExperimentManager.instance;

    [Theory]
    [InlineData(0, "Warm_1", null)]
    [InlineData(0.499, "Warm_1", null)]
    [InlineData(0.5, "Cold", "BlueLamp")]
    [InlineData(0.999, "Cold", "BlueLamp")]
    public void A_new_player_gets_a_variant_that_lasts(double roll, string variant, string? asset)
    {
        RandomSource.Next = () => roll;
        Start();
        RandomSource.Next = () => 0.999 - roll;
        Start();
        Assert.Equal(variant, User.experiments["Lamp"]);
        Assert.Equal(variant, Experiments.GetActiveVariantName("Lamp"));
        Assert.Equal("Lamp:" + variant.Replace("_", ""), User.tags["ActiveExperiments"]);
        Assert.Equal(asset, Experiments.GetActiveAssetPath("Lamp"));
    }

    [Fact]
    public void Who_no_longer_fits_an_experiment_leaves_it()
    {
        User.flags["isLate"] = true;
        Start();
        Assert.Equal(["Lamp", "Late"], User.experiments.Keys.Order());

        User.flags["isLate"] = false;
        User.experiments["Lamp"] = "Forgotten";
        User.experiments["Ended"] = "On";
        Start();
        Assert.Empty(User.experiments);
        Assert.Equal("Warm_1", Experiments.GetActiveVariantName("Lamp"));
        Assert.Equal("Lamp:Warm1", User.tags["ActiveExperiments"]);
    }

    [Fact]
    public void Conditions_on_variants_can_be_forced()
    {
        Start();
        var seesCold = new ExperimentPrerequisite { experimentName = "Lamp", variantName = "Cold" };
        var takesPart = new ExperimentParticipantPrerequisite { experimentName = "Lamp" };
        IPrerequisite[] conditions = [seesCold, takesPart];
        foreach (var condition in conditions)
        {
            PrerequisiteHelper.TryValidateAllPrerequisites([condition]);
            Assert.True(condition.Check());
            PrerequisiteHelper.TryInvalidateAllPrerequisites([condition]);
            Assert.False(condition.Check());
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        _data.Dispose();
    }

    private void Start()
    {
        Experiments.StartSteps(Experiments.Reset(initialize: false));
        Frames(3);
        Experiments.StartSteps(Experiments.Initialize());
        Frames(3);
    }
}
