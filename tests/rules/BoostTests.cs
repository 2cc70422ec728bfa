/*
 * Lets frames and a change of mode act on boosts and loot tables, instead of driving the managers
 * by hand. One test runs a boost past its end, the other switches to a user event and asks what
 * can still be found there.
 */
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Rules;

/// <summary>Boosts and loot in the running game, where the mode that is played decides which there are.</summary>
public sealed class BoostTests : StartedGameTest
{
    private const string BOOST = "AdInvestmentBonus";

    private static AbilityManager Abilities => AbilityManager.instance;

    [Fact]
    public void A_boost_ends_by_itself()
    {
        var ended = new List<string>();
        // The event is static, so the handler must come off again. Removing works because two
        // ended.Add delegates with the same list are equal.
        AbilityManager.abilityExpiredEvent += ended.Add;
        StartGame();
        new AbilityReward { abilityName = BOOST, duration = 10 }.Apply(1, displayMessage: false, null, 0);
        Frames(9 * 30, 1.0 / 30);
        Assert.True(Abilities.IsAbilityApplied(BOOST, 1));
        // Nine simulated seconds have passed; three more carry the clock beyond the boost's ten.
        Frames(3 * 30, 1.0 / 30);
        AbilityManager.abilityExpiredEvent -= ended.Add;
        Assert.False(Abilities.IsAbilityApplied(BOOST, 1));
        Assert.Equal([BOOST], ended);
    }

    [Fact]
    public void An_event_without_files_of_its_own_has_the_towns_loot_but_no_boosts()
    {
        StartGame();
        TestEvents.Open("Fair");
        GameManager.instance.StartSteps(GameManager.instance.SwitchModeToUserEvent("Fair"));
        WaitUntil(() => GameManager.IsReady() && GameManager.instance.gameMode == GameMode.UserEvent);
        Assert.NotNull(LootManager.instance.GetLootTableConfig("Pockets"));
        Assert.False(Abilities.ActivateAbility(BOOST, 10, 1));
    }
}
