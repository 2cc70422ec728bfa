/*
 * Checks how a trait works out its value from a base, multipliers and additives, and how effects
 * and the manager change it. The constructor registers a speed of 10, since effects and calls by
 * name find the trait through TraitManager. Expected values follow base * product of multipliers +
 * sum of additives.
 */
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

public class TraitTests : GameTest
{
    private readonly Trait _speed = new("Speed", 10);

    public TraitTests() => TraitManager.instance.AddTrait(_speed);

    private static EffectManager Effects => EffectManager.instance;

    [Fact]
    public void Multipliers_come_before_additives()
    {
        _speed.AddAdditive(new TraitModifier("a", 5));
        var twice = new TraitModifier("m", 2);
        _speed.AddMultiplier(twice);
        // 10 * 2 + 5 = 25, though the additive was added first; the other order would give 30.
        Assert.Equal(25, _speed.traitValue);
        _speed.AddMultiplier(new TraitModifier("n", 0.5));
        Assert.Equal(15, _speed.traitValue);
        // The same modifier counts again when added again: 10 * 2 * 0.5 * 2 + 5 = 25. Removing by
        // id takes off both, which leaves 10 * 0.5 + 5 = 10.
        _speed.AddMultiplier(twice);
        Assert.Equal(25, _speed.traitValue);
        _speed.RemoveMultiplier("m");
        Assert.Equal(10, _speed.traitValue);
    }

    [Fact]
    public void A_modifier_that_changes_shows_in_the_next_frame()
    {
        var modifier = new TraitModifier("m", 2);
        _speed.AddMultiplier(modifier);
        Assert.Equal(20, _speed.traitValue);
        modifier.modValue = 3;
        // The trait keeps its worked-out value within a frame, so a modifier changed from outside
        // is not seen until the next one.
        Assert.Equal(20, _speed.traitValue);
        Frames();
        Assert.Equal(30, _speed.traitValue);
    }

    [Fact]
    public void Effects_come_and_go_by_their_owner()
    {
        var applied = Effects.ApplyEffects([Multiply(2), Multiply(3), new AdditiveTraitEffect { trait = "Speed", amount = 4 }], "Item-Oil", 2, false);
        Assert.Equal(3, applied.Count);
        // A count of 2 doubles each effect: the multiples become 4 and 6, the amount 8.
        Assert.Equal(10 * 4 * 6 + 8, _speed.traitValue);
        // The id joins the owner and the effect's type, so the two multipliers share one. That is
        // complained about, but both are applied.
        Assert.Equal(["An effect with id \"Item-Oil-MultiplyTraitEffect\" has already been applied."], Complaints);
        Effects.RemoveEffects(applied);
        Assert.Equal(10, _speed.traitValue);
        Assert.False(Effects.HasAppliedEffect(typeof(MultiplyTraitEffect)));
    }

    [Fact]
    public void Overwriting_replaces_the_last_application_and_keeps_the_whole_list()
    {
        Effects.ApplyEffects([Multiply(2), Multiply(3)], "Ability-Rush", 1, overwriteExistingEffect: true);
        Assert.Equal(60, _speed.traitValue);
        Effects.ApplyEffects([Multiply(2), Multiply(3)], "Ability-Rush", 2, overwriteExistingEffect: true);
        // 10 * 4 * 6 = 240: the earlier pair is gone, while the two new effects do not overwrite
        // each other despite their shared id.
        Assert.Equal(240, _speed.traitValue);
    }

    [Theory]
    [InlineData(9, 0)]
    [InlineData(10, 0.5)]
    [InlineData(25, 1)]
    public void A_bonus_can_grow_with_every_ten_levels(int level, double bonus)
    {
        User.investments["LanternStall"] = new InvestmentModel { level = level };
        // Only full chunks count: level 25 has two tens, 2 * 0.5 = 1, and level 9 has none.
        Assert.Equal(bonus, new BonusByInvestmentLevelModifier("b", "LanternStall", perChunkBonus: 0.5f, chunkSize: 10).modValue);
    }

    [Fact]
    public void Changes_by_name_are_told_only_when_there_is_such_a_trait()
    {
        var told = new List<string>();
        TraitManager.traitChangedEvent += told.Add;
        TraitManager.instance.AddTraitMultiplier("Nothing", new TraitModifier("m", 2));
        TraitManager.instance.ModifyTraitBase("Speed", 5);
        TraitManager.traitChangedEvent -= told.Add;
        Assert.Equal(["Speed"], told);
        Assert.Equal(15, TraitManager.instance.GetTraitValue("Speed"));
        // An unknown name reads as 0 and raises no error.
        Assert.Equal(0, TraitManager.instance.GetTraitValue("Nothing"));
    }

    private static MultiplyTraitEffect Multiply(float multiple) => new() { trait = "Speed", multiple = multiple };
}
