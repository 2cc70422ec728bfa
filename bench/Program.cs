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
Log.Written += entry => Console.Error.WriteLine(entry.Message);
Console.WriteLine("| window | untouched, share of a core | memory |");
Console.WriteLine("|---|---|---|");
Console.WriteLine(RestingLoad.Measure(540, 960, 0.05, 200));
Console.WriteLine(RestingLoad.Measure(1080, 1920, 0.08, 300));
Console.WriteLine();
Console.WriteLine("| window | the board is | frame until shown, ms | one in a hundred | of it updates and layout | garbage |");
Console.WriteLine("|---|---|---|---|---|---|");
foreach (var isScrolled in (bool[])[true, false])
{
    Console.WriteLine(FrameTimes.Measure(540, 960, isScrolled, 1.5, 4));
    Console.WriteLine(FrameTimes.Measure(1080, 1920, isScrolled, 5, 16));
}
Console.WriteLine();
Console.WriteLine("| rules and wallet | million calls a second | garbage a call |");
Console.WriteLine("|---|---|---|");
foreach (var line in RuleTimes.Measure())
    Console.WriteLine(line);
Console.WriteLine();
Console.WriteLine("| late-game state | first saves, ms | later ones |");
Console.WriteLine("|---|---|---|");
Console.WriteLine(SaveTimes.Measure());
Console.WriteLine();
Console.WriteLine("| full town | |");
Console.WriteLine("|---|---|");
foreach (var line in TownTimes.Measure())
    Console.WriteLine(line);
Console.WriteLine();
Console.WriteLine("| longest frame as a list of 200 rows fills | later |");
Console.WriteLine("|---|---|");
Console.WriteLine(ListTimes.Measure());
Console.WriteLine();
Console.WriteLine("| longest frame as it opens | first time | later |");
Console.WriteLine("|---|---|---|");
foreach (var line in ScreenTimes.Measure())
    Console.WriteLine(line);
