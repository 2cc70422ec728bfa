using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Engine.Input;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;

namespace Moonforge.Tests.LiveOps;

public sealed class GrantTests : StartedGameTest
{
    /// <summary>Presents come after it.</summary>
    protected override bool HasCalendar => true;

    [Fact]
    public void Who_stays_for_weeks_gets_each_present_when_it_is_due()
    {
        StartGame();
        ExpeditionManager.instance.ClaimTodaysRewards();
        var starglass = User!.resources["Premium"];
        Assert.Equal([("Rulfin", starglass + 30)], GetPresents(days: 7));
        Assert.Empty(GetPresents(days: 1));
        Assert.Equal([("Gusko", starglass + 50)], GetPresents(days: 13));
        Assert.Empty(GetPresents(days: 13));
        Assert.Equal([("Gusko", starglass + 70)], GetPresents(days: 1));
        Assert.Empty(Errors);
    }

    /// <summary>Two presents on a day that is more than a year ahead, then the clock is right again, and they count from there.</summary>
    [Fact]
    public void A_wrong_clock_neither_repeats_a_present_nor_keeps_one_back()
    {
        StartGame();
        Assert.Equal(2, GetPresents(days: 400).Count);
        Assert.Empty(GetPresents(days: -1));
        Assert.Empty(GetPresents(days: -370));
        Assert.Single(GetPresents(days: 14));
        Assert.Empty(GetPresents(days: 1));
    }

    /// <summary>The player comes back and taps presents away: who hands them over, and what is in the purse then.</summary>
    private List<(string? narrator, double starglass)> GetPresents(int days)
    {
        RestartProgram(() => Time.Advance(days * TimeUtil.SECONDS_PER_DAY));
        var presents = new List<(string?, double)>();
        for (Frames(30); Dialog != null; Frames(30))
        {
            var present = (Dialog as NarratorConfirmDialog)?.options as NarratorConfirmDialog.Options;
            if (present != null)
                presents.Add((present.narratorOptions?.narratorName, User!.resources["Premium"]));
            if (present != null)
                Player.Tap("AcceptButton");
            else
                Player.Type(Key.Escape);
        }
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => !SessionManager.instance.savingUser);
        return presents;
    }
}
