using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Time;
using Moonforge.Engine.Window;
using Moonforge.Production;
using Moonforge.Services;
using Moonforge.Session;

namespace Moonforge.Bench;

/// <summary>The running game in the last crater, whose twelve workshops work by themselves.</summary>
internal sealed class Town : IDisposable
{
    private const int Crater = 12;
    private const int Level = 150;

    private readonly LocalServices _services;

    /// <param name="time">The game's clock.</param>
    /// <param name="size">That of its window; without one it isn't shown.</param>
    public Town(ITimeSource time, (int Width, int Height)? size = null)
    {
        UserFolder.Root = Directory.CreateTempSubdirectory("moonforge-bench").FullName;
        Clock.Source = time;
        FrameLoop.Reset();
        if (size is var (width, height))
        {
            new WindowPlace(0, 0, width, height).Write(UserFolder.PathOf("window.txt"));
            Window = new GameWindow("Moonforge");
        }
        _services = new LocalServices { Backend = { InBackground = false } };
        GameScene.Build();
        _services.EnterScene();
        RunUntilReady();
        MoveIn();
    }

    public GameWindow? Window { get; }

    public void RunFrame()
    {
        (Clock.Source as ManualTimeSource)?.Advance(1.0 / 60);
        Window?.TakeEvents();
        FrameLoop.RunFrame();
    }

    public void Dispose()
    {
        FrameLoop.Reset();
        _services.Dispose();
        Window?.Dispose();
        // The next one may need all sprites in another size.
        SpriteLibrary.Reset();
        Directory.Delete(UserFolder.Root, recursive: true);
    }

    private void MoveIn()
    {
        var user = UserManager.instance.GetUser()!;
        user.prestigeModel.prestigeLevel = Crater - 1;
        foreach (var investment in InvestmentManager.instance.config!.investments!)
            user.investments[investment.name!] = new InvestmentModel { level = Level, automated = true, storage = 1e6 };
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
    }
}
