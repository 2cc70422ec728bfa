/*
 * Runs the benchmarks and prints their tables, or does one smaller job when the arguments ask for
 * it. The pace forms and the resting-load form return early; the last is how RestingLoad.Measure
 * starts this program again for a single town. Budget.Show sets the exit code along the way, so a
 * value over its limit doesn't stop the later tables.
 */
using System.Globalization;
using Moonforge.Bench;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Window;

NativeHeap.Share();
if (args is ["pace"])
{
    Pace.Print();
    return;
}
if (args is ["pace", var crater, var folder])
{
    Pace.LeaveGame(int.Parse(crater, CultureInfo.InvariantCulture), folder);
    return;
}
// Goes to the error stream, because RestingLoad.Measure reads a child's standard output and splits
// it at the bars.
Log.Written += entry =>
{
    if (entry.Type != LogType.Info)
        Console.Error.WriteLine(entry.Message);
};
if (args is [RestingLoad.Command, var width, var height, var state])
{
    RestingLoad.Print(int.Parse(width, CultureInfo.InvariantCulture), int.Parse(height, CultureInfo.InvariantCulture), state);
    return;
}
Print("| window | the town | untouched, share of a core | memory |",
[
    .. RestingLoad.Measure(540, 960, 0.05, 200),
    .. RestingLoad.Measure(1080, 1920, 0.08, 300),
]);
Print("| window | the board is | frame until shown, ms | one in a hundred | of it updates and layout | their garbage | all garbage |",
[
    FrameTimes.Measure(540, 960, isScrolled: true, 1.5, 4),
    FrameTimes.Measure(1080, 1920, isScrolled: true, 5, 16),
    FrameTimes.Measure(540, 960, isScrolled: false, 1.5, 4),
    FrameTimes.Measure(1080, 1920, isScrolled: false, 5, 16),
]);
Print("| rules and wallet | million calls a second | garbage a call |", RuleTimes.Measure());
Print("| late-game state | first saves, ms | later ones |", [SaveTimes.Measure()]);
Print("| full town | |", TownTimes.Measure());
Print("| longest frame as a list of 200 rows fills | later |", [ListTimes.Measure()]);
Print("| longest frame as it opens | first time | later |", ScreenTimes.Measure());

static void Print(string heading, IEnumerable<string> lines)
{
    Console.WriteLine(heading);
    // A heading with five bars has four columns, so the row below it gets four pieces and a
    // closing bar.
    Console.WriteLine(string.Concat(Enumerable.Repeat("|---", heading.Count(letter => letter == '|') - 1)) + "|");
    foreach (var line in lines)
        Console.WriteLine(line);
    Console.WriteLine();
}
