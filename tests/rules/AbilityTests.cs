/*
 * Checks how a timed ability stacks, meets its cap, rests, survives a restart and ends, mostly by
 * its effect on one trait. The constructor registers the trait first, then gives the ability's
 * configuration to the manager and runs its initialisation, so each test starts with a speed of 10
 * and nothing active. The tests then move the clock and read back remaining seconds, end times and
 * the trait's value.
 */
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

public class AbilityTests : GameTest
{
    /// <summary>
    /// Tests change this object after the constructor has passed it to Configure, and the manager
    /// follows, so a limit set inside a test still counts.
    /// </summary>
    private readonly AbilityConfig _rush = new()
    {
        name = "Rush",
        cooldown = 60,
        effects = [new MultiplyTraitEffect { trait = "Speed", multiple = 2 }],
    };

    private readonly Trait _speed = new("Speed", 10);

    public AbilityTests()
    {
        TraitManager.instance.AddTrait(_speed);
        Abilities.Configure(new AbilitiesConfig { abilities = [_rush] });
        Abilities.StartSteps(Abilities.Initialize());
    }

    private static AbilityManager Abilities => AbilityManager.instance;

    [Fact]
    public void Running_boosts_run_longer_and_then_need_a_rest()
    {
        Assert.True(Abilities.ActivateAbility("Rush", 600, 1));
        Assert.Equal(20, _speed.traitValue);
        Assert.True(Abilities.ActivateAbility("Rush", 600, 2));
        Assert.Equal(1800, Abilities.GetDurationRemaining("Rush"));

        // 600 + 2 * 600 gives 1800 seconds, so this is one second past the end, and 59 of the 60
        // seconds of cooldown are left.
        Pass(1801);
        var reward = new AbilityReward { abilityName = "Rush", duration = 600 };
        Assert.False(reward.IsWithinLimit(1));
        Assert.False(Abilities.ActivateAbility("Rush", 600, 1));
        Assert.Equal(["Unable to activate ability, Rush still has a cooldown of 59s."], Complaints);
        Pass(59);
        Assert.True(Abilities.ActivateAbility("Rush", 600, 2));
        Assert.Equal(1200, Abilities.GetDurationRemaining("Rush"));
    }

    [Fact]
    public void The_cap_counts_from_the_start_of_a_window()
    {
        _rush.maxDuration = 14400;
        _rush.maxDurationResetWindow = 3600;
        var hour = new AbilityReward { abilityName = "Rush", duration = 3600 };
        Abilities.ActivateAbility("Rush", 10000, 2);
        Assert.Equal(14400, Abilities.GetDurationRemaining("Rush"));
        // 3601 of the 14400 seconds are left here, one more than the reset window, and not even
        // one hour fits. A second later 3600 are left and three hours fit, as 3600 + 3 * 3600 =
        // 14400.
        Pass(10799);
        Assert.False(hour.IsWithinLimit(1));
        Assert.Equal(0, Abilities.GetRemainingActivations(hour));
        Pass(1);
        Assert.True(hour.IsWithinLimit(3));
        Abilities.ActivateAbility("Rush", 3600, 1);
        Assert.Equal(7200, Abilities.GetDurationRemaining("Rush"));
        Assert.Equal(2, Abilities.GetRemainingActivations(hour));
    }

    /// <summary>Each activation runs from now on, so earlier ones use up no more than the time that has passed.</summary>
    [Theory]
    [InlineData(AbilityStackType.Duration, false, 0)]
    [InlineData(AbilityStackType.None, true, 1)]
    [InlineData(AbilityStackType.Effects, true, 1)]
    public void Boosts_that_begin_again_fit_under_the_cap_again(AbilityStackType stack, bool fits, int activations)
    {
        (_rush.stack, _rush.maxDuration) = (stack, 7000);
        var hour = new AbilityReward { abilityName = "Rush", duration = 3600 };
        hour.Apply(1, displayMessage: false, null, 0);
        Pass(600);
        Assert.Equal(fits, hour.IsWithinLimit(1));
        Assert.Equal(fits, hour.IsWithinLimit(2));
        Assert.Equal(activations, Abilities.GetRemainingActivations(hour));
        hour.Apply(2, displayMessage: false, null, 0);
        // With Duration the cap holds from the first start: 3600 + 3600 is over 7000, and the
        // second call is cut to 7000 - 600 = 6400. The other two kinds begin again, so even two
        // activations last 3600 from now.
        Assert.Equal(fits ? 3600 : 6400, Abilities.GetDurationRemaining("Rush"));
    }

    [Fact]
    public void A_restart_brings_back_what_still_runs()
    {
        Abilities.ActivateAbility("Rush", 600, 1);
        Abilities.StartSteps(Abilities.Reset(initialize: true));
        Frames();
        // 10 would mean that the boost was lost in the restart, 40 that it was applied twice.
        Assert.Equal(20, _speed.traitValue);
        Pass(600);
        Abilities.StartSteps(Abilities.Reset(initialize: true));
        Frames();
        Assert.Equal(10, _speed.traitValue);
    }

    [Fact]
    public void An_evening_with_a_wrong_date_brings_no_boost_for_a_year()
    {
        _rush.maxDuration = 1200;
        Time.Advance(365 * 86_400);
        Frames();
        Abilities.ActivateAbility("Rush", 600, 1);
        Time.Advance(-365 * 86_400);
        Frames();
        // Seen from the clock that was set back, the end would lie a year and 600 seconds ahead.
        // Only the 600 may remain, which leaves room for one more under the cap of 1200.
        Assert.Equal(600, Abilities.GetDurationRemaining("Rush"));
        Assert.Equal(1, Abilities.GetRemainingActivations(new() { abilityName = "Rush", duration = 600 }));
    }

    [Fact]
    public void Ends_are_found_between_two_moments_and_never_wrap()
    {
        Abilities.ActivateAbility("Rush", 600, 1);
        var end = Now + 600;
        // Both bounds are exclusive, and no match gives null instead of an empty dictionary.
        Assert.Equal(new() { ["Rush"] = end }, Abilities.GetAbilitiesThatExpiredBetweenTimestamps(end - 1, end + 1));
        Assert.Null(Abilities.GetAbilitiesThatExpiredBetweenTimestamps(end, end + 1));
        Assert.Null(Abilities.GetAbilitiesThatExpiredBetweenTimestamps(end - 1, end));
        // Three times int.MaxValue would overflow, so the end has to stop at int.MaxValue.
        Abilities.ActivateAbility("Rush", int.MaxValue, 3);
        Assert.Equal(int.MaxValue, Abilities.GetEndTime("Rush"));
    }

    [Fact]
    public void Stacked_effects_grow()
    {
        _rush.stack = AbilityStackType.Effects;
        for (var i = 0; i < 3; i++)
            Abilities.ActivateAbility("Rush", 60, 1);
        // The number of activations multiplies the effect, 10 * (2 * 3) = 60; doubling three times
        // over would give 80.
        Assert.Equal(60, _speed.traitValue);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void A_permanent_boost_never_ends()
    {
        _rush.permanent = true;
        new AbilityReward { abilityName = "Rush" }.Apply(1, displayMessage: false, null, 0);
        Assert.Equal(int.MaxValue, Abilities.GetEndTime("Rush"));
        Assert.True(new AbilityReward { abilityName = "Rush" }.IsWithinLimit(1000));
    }
}
