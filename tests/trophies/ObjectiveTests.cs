/*
 * Checks how objectives report the amount they require, the amount reached and whether they are
 * met. Objectives hold only settings; they read their progress from StatisticManager and
 * TrophyManager, so the test fills those before it asks. The other tests cover settings that are
 * left out and the keys under which texts are looked up.
 */
using Moonforge.Rules;
using Moonforge.Tests.Harness;
using Moonforge.Trophies;

namespace Moonforge.Tests.Trophies;

public sealed class ObjectiveTests : GameTest
{
    /// <summary>
    /// Needs a number of purchases over the whole career; the cases combine it with limits below
    /// and above the twelve that were bought.
    /// </summary>
    private static IObjective Levels(double value) =>
        new StatisticObjective { name = "InvestmentPurchase_All", type = StatisticType.CAREER, value = value };

    /// <summary>Twelve levels were bought, five tiers reached, four paid, and there are six.</summary>
    public static TheoryData<IObjective, double, double, bool> Cases => new()
    {
        { Levels(12), 12, 12, true },
        { Levels(13), 13, 12, false },
        { new StatisticObjective { name = "InvestmentPurchase_All", type = StatisticType.DAY, value = 12, comparisonType = "lt" }, 12, 12, false },
        { new ComplexObjective { operatorType = "and", objectives = [Levels(1), Levels(99), Levels(2), null!] }, 4, 2, false },
        { new ComplexObjective { operatorType = "or", objectives = [Levels(99), Levels(2)] }, 1, 1, true },
        { new CumulativeObjective { requiredAmount = 20, objectives = [Levels(99), null!, Levels(98)] }, 20, 24, true },
        { new TrophiesAchievedObjective { trophyType = "Trophy", count = 6 }, 6, 5, false },
        { new TrophiesClaimedObjective { trophyType = "Trophy", count = 4 }, 4, 4, true },
        { new TrophiesAllAchievedObjective { trophyType = "Trophy" }, 5, 5, true },
    };

    [Theory]
    [MemberData(nameof(Cases))]
    public void Objectives_know_how_far_the_player_is(IObjective objective, double required, double current, bool isMet)
    {
        StatisticManager.instance.ModifyStatistic("InvestmentPurchase_All", 12);
        TrophyManager.instance.SetAchievedTrophyCount("Trophy", 5);
        TrophyManager.instance.SetClaimedTrophyCount("Trophy", 4);
        TrophyManager.instance.SetMaxTrophyCount("Trophy", 6);
        Assert.Equal((required, current, isMet), (objective.GetRequiredAmount(), objective.GetCurrentAmount(), objective.Check()));
        // A null entry in a list is accepted silently.
        Assert.Empty(Complaints);
    }

    [Fact]
    public void Missing_settings_are_told()
    {
        // An objective without a value counts as met, so that a gap in the settings doesn't block
        // the player, but it leaves a complaint.
        Assert.True(new StatisticObjective { name = "GameTime", type = StatisticType.DAY }.Check());
        Assert.Equal(0, new StatisticObjective { name = "GameTime", type = StatisticType.CONTEXT }.GetCurrentAmount());
        // One Check of an unknown operator leaves its complaint twice, which is why the list below
        // has four entries for three calls.
        Assert.True(new ComplexObjective { operatorType = "xor", objectives = [] }.Check());
        Assert.Equal(
            [
                "Cannot check StatisticObjective; \"value\" field is not set.",
                "Cannot check StatisticObjective; \"context\" field is not set.",
                "Cannot evaluate objective; unsupported operator type \"xor\"",
                "Cannot evaluate objective; unsupported operator type \"xor\"",
            ],
            Complaints);
    }

    /// <summary>All buildings share a text for each action.</summary>
    [Theory]
    [InlineData("GameTime", "ge", "StatisticObjective_Day_GameTime")]
    [InlineData("InvestmentRank_MoonGate", "ge", "StatisticObjective_Day_InvestmentRank")]
    [InlineData("InvestmentRank_Type_Generator", "lt", "StatisticObjective_Day_InvestmentRank_Type_lt")]
    [InlineData("Resource_Workers_Earned", "ge", "StatisticObjective_Day_Resource_Earned")]
    public void Texts_are_found_by_what_is_counted(string name, string comparisonType, string key) =>
        Assert.Equal(key, new StatisticObjective { name = name, type = StatisticType.DAY, comparisonType = comparisonType }.GetLocalizationKey());
}
