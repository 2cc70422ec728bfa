using Moonforge.Bench;
using Moonforge.Engine.Logging;

Log.Written += entry => Console.Error.WriteLine(entry.Message);
Console.WriteLine("| window | whole frame, ms | of it drawing | updates and layout | garbage, bytes |");
Console.WriteLine("|---|---|---|---|---|");
Console.WriteLine(FrameTimes.Measure(540, 960));
Console.WriteLine(FrameTimes.Measure(1080, 1920));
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
