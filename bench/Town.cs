using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Time;
using Moonforge.Engine.Window;
using Moonforge.Production;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Workers;
using SDL;

namespace Moonforge.Bench;

/// <summary>The running game, in a late crater, whose twelve workshops work by themselves, or from its first minute.</summary>
internal sealed class Town : IDisposable
{
    private const int Crater = 11;
    private const int Level = 150;
    private const int WorkerLevel = 2;

    private readonly LocalServices _services;
    private readonly bool _isKept;
    private readonly bool _isNew;

    /// <param name="time">The game's clock.</param>
    /// <param name="size">That of its window; without one it isn't shown.</param>
    /// <param name="isAutomated">Its buildings work by themselves; else each waits for a tap when it has something.</param>
    /// <param name="isNew">Nobody has played yet.</param>
    /// <param name="folder">Where the game stays saved; without one it is gone in the end.</param>
    public Town(ITimeSource time, (int Width, int Height)? size = null, bool isAutomated = true, bool isNew = false, string? folder = null)
    {
        _isKept = folder != null;
        _isNew = isNew;
        UserFolder.Root = (folder == null ? Directory.CreateTempSubdirectory("moonforge-bench") : Directory.CreateDirectory(folder)).FullName;
        Clock.Source = time;
        FrameLoop.Reset();
        if (size is var (width, height))
        {
            // No display is too small for it, and nothing covers it.
            SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            new WindowPlace(0, 0, width, height).Write(UserFolder.PathOf("window.txt"));
            Window = new GameWindow("Moonforge");
        }
        _services = new LocalServices { Backend = { InBackground = false } };
        // It would lie over the board.
        _services.Backend.SetTitleData("NewsPayload", "{}");
        GameScene.Build();
        _services.EnterScene();
        RunUntilReady();
        if (isNew)
            return;
        WorkerManager.instance.SetWorkerLevels(WorkerManager.instance.workerConfigs, WorkerLevel);
        MoveIn(Crater, _ => Level, isAutomated);
    }

    public GameWindow? Window { get; }

    /// <summary>What is really drawn, whatever was asked for.</summary>
    public static string Size => $"{Display.PixelSize.X} × {Display.PixelSize.Y}";

    public void RunFrame(double seconds = 1.0 / 60)
    {
        (Clock.Source as ManualTimeSource)?.Advance(seconds);
        Window?.TakeEvents();
        FrameLoop.RunFrame();
    }

    /// <summary>Gives the longest of them, in milliseconds.</summary>
    public double RunFrames(int count) => Times.Of(count, () => RunFrame()).Max();

    public void Dispose()
    {
        FrameLoop.Reset();
        _services.Dispose();
        Window?.Dispose();
        // The next one may need all sprites in another size.
        SpriteLibrary.Reset();
        if (!_isKept)
            Directory.Delete(UserFolder.Root, recursive: true);
    }

    /// <summary>Everything in a crater is there, and runs by itself unless told otherwise.</summary>
    public void MoveIn(int crater, Func<InvestmentType, int> getLevel, bool isAutomated = true)
    {
        var user = UserManager.instance.GetUser()!;
        user.prestigeModel.prestigeLevel = crater;
        // Nobody speaks while times are taken.
        TutorialManager.instance.SetAllTutorialFlags(true);
        foreach (var investment in InvestmentManager.instance.config!.investments!)
            user.investments[investment.name!] = new InvestmentModel { level = getLevel(investment.type), automated = isAutomated };
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart(resetSession: false));
        RunUntilReady();
        foreach (var name in InvestmentManager.instance.enabledInvestmentNames)
            InvestmentManager.instance.SetInvestmentGeneratorState(name, InvestmentGeneratorState.Generating);
    }

    private void RunUntilReady()
    {
        do
        {
            RunFrame();
        }
        while (!GameManager.IsReady());
        // The calendar would come up over what is measured.
        ExpeditionManager.instance.config!.enabled = _isNew;
    }
}
