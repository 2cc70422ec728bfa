/*
 * Times single calls of rules, traits, resources and loot, a million at a go, on the calling
 * thread. The public Measure is an iterator: BeginGame runs when the first line is asked for, and
 * each case when its line is. The cases share the managers' state, so their order matters: the
 * trait has to be added before it is read by name, and Points are changed after the conditions
 * were checked.
 */
using System.Diagnostics;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Bench;

/// <summary>What the game does most often with its rules and its wallet, on one core.</summary>
internal static class RuleTimes
{
    private const int Calls = 1_000_000;

    /// <summary>One line of the table for each case.</summary>
    public static IEnumerable<string> Measure()
    {
        BeginGame();
        List<IPrerequisite> conditions =
        [
            new FlagPrerequisite { key = "Open" },
            new CounterPrerequisite { key = "Bought", value = 3, comparisonType = ComparisonType.LT },
            new StartEndPrerequisite { start = "2000-01-01", end = "2035-01-01" },
            new ResourceAmountPrerequisite { resourceName = "Points", amount = 10 },
            new StatisticPrerequisite { name = "GameTime" },
        ];
        foreach (var condition in conditions)
            yield return Measure(condition.GetType().Name, () => condition.Check());
        yield return Measure("a list of these five", () => PrerequisiteHelper.CheckPrerequisites(conditions));

        var speed = new Trait("Speed", 10);
        for (var i = 0; i < 4; i++)
            speed.AddMultiplier(new TraitModifier("Multiplier", 1.1));
        TraitManager.instance.AddTrait(speed);
        yield return Measure("trait read by name", () => TraitManager.instance.GetTraitValue("Speed"));
        yield return Measure("trait with four multipliers, worked out anew", () =>
        {
            // Touches the base without changing its amount, so that the value is read after a
            // modification and not straight after the last read.
            speed.ModifyBase(0);
            return speed.traitValue;
        });

        yield return Measure("SetResourceAmount", () => ResourceManager.instance.SetResourceAmount("Points", 1000));
        yield return Measure("ModifyResourceAmount", () => ResourceManager.instance.ModifyResourceAmount("Points", 1));
        var table = new LootTableConfig { name = "Table", lootOdds = [Loot(70), Loot(25), Loot(5)] };
        yield return Measure("roll of a loot table, granted", () => LootManager.instance.RollForReward(table));
    }

    private static void BeginGame()
    {
        // Set before the managers are used, so that they start on this clock. Nothing here
        // advances it.
        Clock.Source = new ManualTimeSource();
        FrameLoop.Reset();
        // It would start the game.
        new SceneObject(nameof(GameManager)).AddComponent<GameManager>().Enabled = false;
        UserManager.instance.SetUser(new UserModel { resources = { ["Points"] = 1000 } });
        TimeManager.instance.SetServerTime(TimeUtil.GetDeviceTime());
    }

    private static LootOddsConfig Loot(float odds) => new()
    {
        odds = odds,
        loot = new ResourceLoot { resourceName = "Points", amount = 1 },
    };

    /// <summary>
    /// Drops the result. The block body returns nothing, so the inner call picks the Action
    /// overload and doesn't call itself. The extra delegate is part of the measured time.
    /// </summary>
    private static string Measure<T>(string name, Func<T> call) => Measure(name, () => { call(); });

    private static string Measure(string name, Action call)
    {
        // A first million calls outside the measurement, so that start-up and early compilation
        // don't count.
        Repeat(call);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var start = Stopwatch.GetTimestamp();
        Repeat(call);
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        garbage = GC.GetAllocatedBytesForCurrentThread() - garbage;
        // If a million calls take 0.05 s, this shows 20.0 million a second; 24,000,000 bytes would
        // be 24 a call.
        return FormattableString.Invariant($"| {name} | {Calls / seconds / 1e6:0.0} | {garbage / (double)Calls:0} bytes |");
    }

    private static void Repeat(Action call)
    {
        for (var i = 0; i < Calls; i++)
            call();
    }
}
