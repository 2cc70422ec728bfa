using System.Diagnostics;
using System.Runtime.InteropServices;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Time;
using Moonforge.Production;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Bench;

/// <summary>The running game with twelve workshops that work by themselves: its rules in a frame, and a week away.</summary>
internal static class TownTimes
{
    private const int Level = 11;
    private const int Frames = 3000;
    private const int Returns = 200;

    private static readonly ManualTimeSource s_time = new();

    /// <summary>What a frame takes and leaves, then the first return and the later ones.</summary>
    public static IEnumerable<string> Measure()
    {
        UserFolder.Root = Directory.CreateTempSubdirectory("moonforge").FullName;
        Clock.Source = s_time;
        FrameLoop.Reset();
        using var services = new LocalServices();
        services.Backend.InBackground = false;
        GameScene.Build();
        services.EnterScene();
        RunUntilReady();
        OpenTown();
        Time(Frames, RunFrame);
        var garbage = GC.GetAllocatedBytesForCurrentThread();
        var frame = Median(Time(Frames, RunFrame));
        garbage = (GC.GetAllocatedBytesForCurrentThread() - garbage) / Frames;
        yield return FormattableString.Invariant($"| a frame without drawing | {frame:0.000} ms, {garbage} bytes of garbage |");
        yield return Draw(540, 960);
        yield return Draw(1080, 1920);
        var returns = Time(Returns, ComeBack);
        yield return FormattableString.Invariant($"| 7 days away | {returns[0]:0.0} ms at first, {Median(returns):0.00} ms later |");
        FrameLoop.Reset();
        Directory.Delete(UserFolder.Root, recursive: true);
    }

    /// <summary>A late crater with everything that it offers.</summary>
    private static void OpenTown()
    {
        var user = UserManager.instance.GetUser()!;
        user.prestigeModel.prestigeLevel = Level;
        foreach (var investment in InvestmentManager.instance.config!.investments!)
            user.investments[investment.name!] = new InvestmentModel { level = 150, automated = true, storage = 1e6 };
        foreach (var worker in WorkerManager.instance.workerConfigs)
            user.workers[worker.name!] = new WorkerModel { level = 9 };
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart(resetSession: false));
        RunUntilReady();
        foreach (var name in InvestmentManager.instance.enabledInvestmentNames)
            InvestmentManager.instance.SetInvestmentGeneratorState(name, InvestmentGeneratorState.Generating);
    }

    /// <summary>Looks over the town, up and down: the median, and what one frame in a hundred exceeds.</summary>
    private static string Draw(int width, int height)
    {
        Display.SetPixelSize(width, height);
        var view = ViewManager.instance.GetGameboardPanel()!.scrollRect!;
        var window = Marshal.AllocHGlobal(width * height * 4);
        using var surface = new WindowSurface(window, width, height, width * 4);
        FrameLoop.Draw = () => Renderer.Draw(surface);
        void Look()
        {
            view.VerticalPosition = 0.5f + 0.5f * MathF.Sin((float)Clock.Time / 4);
            RunFrame();
        }
        Time(Frames / 2, Look);
        var times = Time(Frames / 2, Look).Order().ToList();
        FrameLoop.Draw = null;
        return FormattableString.Invariant(
            $"| a frame with drawing, {width} × {height} | {times[times.Count / 2]:0.00} ms, one in a hundred {times[times.Count * 99 / 100]:0.00} |");
    }

    private static void RunUntilReady()
    {
        do
        {
            RunFrame();
        }
        while (!GameManager.IsReady());
    }

    private static void RunFrame()
    {
        s_time.Advance(1.0 / 60);
        FrameLoop.RunFrame();
    }

    private static void ComeBack()
    {
        IdleManager.instance.SetLastIdleTime(TimeManager.instance.GetServerTime() - 7 * TimeUtil.SECONDS_PER_DAY);
        IdleManager.instance.ProcessOffline();
    }

    private static double[] Time(int count, Action action) => [.. Enumerable.Range(0, count).Select(_ =>
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    })];

    private static double Median(double[] times) => times.Order().ElementAt(times.Length / 2);
}
