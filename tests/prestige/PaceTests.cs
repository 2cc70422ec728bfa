using Moonforge.Bench;
using Moonforge.Tests.Harness;

namespace Moonforge.Tests.Prestige;

/// <summary>Numbers and rules together: a simulated player keeps the pace that the game is made for.</summary>
public sealed class PaceTests : SceneTest
{
    [Fact]
    public void An_ordinary_player_is_through_two_craters_on_the_first_day()
    {
        var moments = Pace.Measure(Habit.Ordinary, craters: 2, days: 1.2).ToDictionary(moment => moment.Name);
        Assert.InRange(moments["first workshop"].MinutesPlayed, 0, 0.25);
        Assert.InRange(moments["third workshop"].MinutesPlayed, 0, 2);
        Assert.InRange(moments["first rank"].MinutesPlayed, 0, 3);
        Assert.InRange(moments["first automation"].MinutesPlayed, 0, 5);
        Assert.InRange(moments["crater 1 done"].MinutesPlayed, 20, 40);
        Assert.InRange(moments["crater 2 done"].Days, 0, 1.1);
        Assert.InRange(moments["crater 2 done"].HoursWithoutQuest, 0, 24);
    }
}
