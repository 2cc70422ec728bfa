/*
 * Checks how effects are shown as text and how they act on traits once applied. The constructor
 * loads the English texts that formatting needs; tests that change values register their own
 * traits, because effects find a trait by its name. ApplyEffects returns what it applied, and that
 * same result goes to RemoveEffects to take it off again.
 */
using Moonforge.Content;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

public class EffectTests : GameTest
{
    /// <summary>
    /// The trait's name can decide the format: ModifyTraitBaseEffect shows 1500 as a plain number,
    /// but 90 on an AbilityDuration trait as 1m 30s.
    /// </summary>
    private static readonly Dictionary<string, BaseEffect> s_effects = new()
    {
        ["more"] = new AdditiveTraitEffect { amount = 5 },
        ["less"] = new AdditiveTraitEffect { amount = -5 },
        ["later"] = new AdditiveTimeTraitEffect { amount = 30 },
        ["twice"] = new MultiplyTraitEffect { multiple = 2 },
        ["nothing"] = new MultiplyComboTraitEffect(),
        ["base"] = new ModifyTraitBaseEffect { delta = 1500 },
        ["lasting"] = new ModifyTraitBaseEffect { trait = "AbilityDuration_Rush", delta = 90 },
    };

    public EffectTests()
    {
        // The language has to be set before localisation starts, as the expected texts are
        // English.
        PlayerPrefsHelper.SetString("Language", "English");
        LocalizationManager.instance.StartSteps(LocalizationManager.instance.Initialize());
    }

    private static TraitManager Traits => TraitManager.instance;

    [Theory]
    [InlineData("more", 1, "+5")]
    [InlineData("more", 3, "+15")]
    [InlineData("less", 1, "-5")]
    [InlineData("later", 1, "+30s")]
    [InlineData("twice", 3, "6x")]
    [InlineData("nothing", 1, "1x")]
    [InlineData("base", 1, "1,500")]
    [InlineData("lasting", 1, "1m 30s")]
    public void Values_grow_with_the_number_of_applications(string effect, int count, string text) =>
        Assert.Equal(text, s_effects[effect].GetFormattedValue(count));

    [Fact]
    public void Like_effects_show_as_one()
    {
        var first = Multiply("A", 2);
        var combined = EffectUtil.CombineEffects(
            [first, Multiply("A", 3), Add("A", 5), Add("B", 10), new AdditiveTimeTraitEffect { trait = "B", amount = 30 }])!;
        // On A the multiples add up, 2 + 3 = 5, and its +5 gets no entry. On B the plain and the
        // time effect join to 10 + 30 = 40.
        Assert.Equal(["5x", "+40"], combined.Select(effect => effect.GetFormattedValue(1)));
        // Combining must sum into a new effect, since the ones passed in may be in use elsewhere.
        Assert.Equal(2, first.multiple);
        Assert.Equal([], EffectUtil.CombineEffects([new ModifyTraitBaseEffect { trait = "A" }]));
    }

    [Fact]
    public void A_preview_counts_an_effect_once()
    {
        var trait = new Trait("Speed", 10);
        Traits.AddTrait(trait);
        trait.AddMultiplier(new TraitModifier("Rank", 3));
        var twice = Multiply("Speed", 2);
        // The preview includes modifiers already on the trait: 3 * 2 = 6.
        Assert.Equal("6x", twice.GetFormattedTraitValueAfterApplyingEffect(1));
        EffectManager.instance.ApplyEffects([twice], "Item-Oil", 1, overwriteExistingEffect: false);
        // The effect is now applied once, making 6x. A preview for two replaces that share, 3 * (2
        // * 2) = 12; counting it on top would give 24x.
        Assert.Equal("12x", twice.GetFormattedTraitValueAfterApplyingEffect(2));
        // An additive preview shows the whole resulting value, 10 * 6 + 5 = 65.
        Assert.Equal("+65", Add("Speed", 5).GetFormattedTraitValueAfterApplyingEffect(1));
        // Without such a trait only the effect's own value is shown.
        Assert.Equal("2x", Multiply("Nowhere", 2).GetFormattedTraitValueAfterApplyingEffect(1));
    }

    [Fact]
    public void An_effect_can_reach_every_workshop()
    {
        InvestmentManager.instance.enabledInvestmentConfigs = [new() { name = "LanternStall" }, new() { name = "DustSieve" }];
        // Each trait is named after the effect's trait, an underscore and the name of an enabled
        // investment, which is how one effect reaches both.
        var (stall, sieve) = (new Trait("InvestmentSpeed_LanternStall", 10), new Trait("InvestmentSpeed_DustSieve", 20));
        Traits.AddTrait(stall);
        Traits.AddTrait(sieve);
        var effect = Multiply("InvestmentSpeed", 2);
        effect.applyToAllActiveInvestments = true;
        var applied = EffectManager.instance.ApplyEffects([effect], "Ability-Rush", 1, overwriteExistingEffect: false);
        Assert.Equal((20, 40), (stall.traitValue, sieve.traitValue));
        EffectManager.instance.RemoveEffects(applied);
        Assert.Equal((10, 20), (stall.traitValue, sieve.traitValue));
    }

    /// <summary>A restart makes the traits anew; taking the change off them would lower the new ones.</summary>
    [Fact]
    public void A_moved_base_stays_while_the_game_restarts()
    {
        var trait = new Trait("Speed", 10);
        Traits.AddTrait(trait);
        var applied = EffectManager.instance.ApplyEffects(
            [new ModifyTraitBaseEffect { trait = "Speed", delta = 5 }], "Item-Oil", 1, overwriteExistingEffect: false);
        Assert.Equal(15, trait.traitValue);
        EffectManager.instance.RemoveEffects(applied);
        Assert.Equal(15, trait.traitValue);
    }

    private static MultiplyTraitEffect Multiply(string trait, float multiple) => new() { trait = trait, multiple = multiple };

    private static AdditiveTraitEffect Add(string trait, double amount) => new() { trait = trait, amount = amount };
}
