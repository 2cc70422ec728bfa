using Moonforge.Core;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.LiveOps;

public sealed class GrantTests : StartedGameTest
{
    [Fact]
    public void Who_stays_for_weeks_gets_each_present_when_it_is_due()
    {
        StartGame();
        var starglass = User!.resources["Premium"];
        Assert.Equal([starglass + 30], GetPresents(days: 7));
        Assert.Empty(GetPresents(days: 1));
        Assert.Equal([starglass + 50], GetPresents(days: 13));
        Assert.Empty(GetPresents(days: 13));
        Assert.Equal([starglass + 70], GetPresents(days: 1));
        Assert.Empty(Errors);
    }

    /// <summary>The player comes back and taps presents away: what was in the purse at each.</summary>
    private List<double> GetPresents(int days)
    {
        RestartProgram(() => Time.Advance(days * TimeUtil.SECONDS_PER_DAY));
        var balances = new List<double>();
        for (Frames(30); Dialog != null; Frames(30))
        {
            if (Dialog is NarratorConfirmDialog)
                balances.Add(User!.resources["Premium"]);
            Player.Tap(Dialog is NarratorConfirmDialog ? "AcceptButton" : "CloseButton");
        }
        SessionManager.instance.SaveUserImmediately();
        WaitUntil(() => !SessionManager.instance.savingUser);
        return balances;
    }
}
