using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine;
using Moonforge.Engine.Time;
using Moonforge.Hud;
using Moonforge.Prestige;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Bench;

/// <summary>The longest frame, until it is shown, while a screen or dialog opens over a full town.</summary>
internal static class ScreenTimes
{
    private const double Allowed = 50;

    /// <summary>Seconds for which the player has looked at the board, while pictures are read on other threads.</summary>
    private const int LookAround = 12;

    private static readonly (string Name, Action Open)[] s_views =
    [
        ("people", () => DeepLinkHelper.LoadWorkerScreen()),
        ("map", () => DeepLinkHelper.LoadWorldMapScreen()),
        ("yard", () => ViewManager.instance.LoadScreen<HomebaseScreen>(screen => ((HomebaseScreen)screen).Refresh())),
        ("shop", () => DeepLinkHelper.LoadShopScreen()),
        ("settings", () => ViewManager.instance.StackDialog<SettingsDialog>()!.Populate()),
        ("a worker", () => DialogHelper.DisplayWorkerInfoDialog(WorkerManager.instance.GetWorkerConfig("Corvin"))),
        ("a reward", () => DialogHelper.DisplayRewardConfirmDialog(new() { rewards = [new ResourceReward { resourceName = "Premium", amount = 1 }] })),
    ];

    /// <summary>One line of the table for each: the first time and the second.</summary>
    public static IEnumerable<string> Measure()
    {
        GameScene.Preload();
        using var town = new Town(new ManualTimeSource(), (540, 960));
        FrameLoop.Draw = town.Window!.Draw;
        town.RunFrames(60);
        Thread.Sleep(LookAround * 1000);
        foreach (var (name, open) in s_views)
            yield return $"| {name} | {Budget.Show(Open(town, open), Allowed)} ms | {Budget.Show(Open(town, open), Allowed)} ms |";
    }

    private static double Open(Town town, Action open)
    {
        var first = Times.Of(() =>
        {
            open();
            town.RunFrame();
        });
        var longest = Math.Max(first, town.RunFrames(30));
        ViewManager.instance.CloseAllDialogs();
        ViewManager.instance.UnloadActiveScreen();
        town.RunFrames(60);
        return longest;
    }
}
