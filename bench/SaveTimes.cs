using Moonforge.LiveOps;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Trophies;
using Moonforge.Workers;

namespace Moonforge.Bench;

/// <summary>What a save costs the frame that it happens in: the whole state becomes a text.</summary>
internal static class SaveTimes
{
    /// <summary>The runtime improves its code while it runs, so the first saves take longest.</summary>
    private const int FirstSaves = 20;
    private const int Saves = 500;
    private const double Allowed = 5;

    public static string Measure()
    {
        var state = MakeLateState();
        var size = UserModel.Serialize(state).Length / 1000;
        var times = Times.Of(Saves, () => UserModel.Serialize(state));
        return $"| {size} KB | {Budget.Show(Times.Median(times[..FirstSaves]), Allowed)} | {Budget.Show(Times.Median(times[^FirstSaves..]), Allowed)} |";
    }

    /// <summary>A player in the last crater, with every worker, a thousand trophies and long histories.</summary>
    private static UserModel MakeLateState()
    {
        var state = new UserModel();
        for (var i = 0; i < 14; i++)
            state.investments["Workshop" + i] = new InvestmentModel { level = 1500 + i };
        for (var i = 0; i < 28; i++)
            state.workers["Worker" + i] = new WorkerModel { level = 9 };
        state.trophies["Trophy"] = new(Enumerable.Range(0, 1000).ToDictionary(i => "Trophy" + i, _ => new BaseTrophyModel()));
        for (var i = 0; i < 600; i++)
        {
            state.statistics["Statistic" + i] = new StatisticModel();
            state.counters["Counter" + i] = i;
            state.flags["Flag" + i] = true;
            state.timers["Timer" + i] = 1_800_000_000 + i;
            state.resources["Resource" + i] = 1.5e30 / (i + 1);
        }
        for (var i = 0; i < 100; i++)
            state.inboxItems.Add(new InboxItemModel());
        return state;
    }
}
