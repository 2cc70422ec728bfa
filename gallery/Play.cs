using System.Globalization;
using Moonforge.Collections;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Testing;
using Moonforge.Rules;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Gallery;

/// <summary>Runs the game by a script of taps and waits, and takes pictures on the way.</summary>
internal static class Play
{
    private const double FrameTime = 1.0 / 30;
    private const double LongestWait = 60;

    private static readonly SimulatedPlayer s_player = new(count => Studio.RunFrames(count, FrameTime));

    public static void Run(string script)
    {
        var folder = Directory.CreateTempSubdirectory("moonforge-gallery").FullName;
        UserFolder.Root = folder;
        try
        {
            PlayThrough(script);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static void PlayThrough(string script)
    {
        Studio.OpenScene().Destroy();
        using var services = new LocalServices();
        services.Backend.InBackground = false;
        GameScene.Build();
        services.EnterScene();
        // It would come up by itself.
        ConfigManager.instance.GetConfig<ExpeditionConfig>()!.enabled = false;
        var guides = ConfigManager.instance.GetConfig<TutorialsConfig>()!;
        guides.prereqs = [new DisabledPrerequisite()];
        var shots = 0;
        foreach (var step in script.Split([';', '\n'], StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            switch (step.Split(' '))
            {
                case ["wait", var seconds]:
                    Wait(double.Parse(seconds, CultureInfo.InvariantCulture));
                    break;
                case ["until", var name]:
                    WaitFor(name);
                    break;
                case ["tap", var name]:
                    WaitFor(name);
                    s_player.Tap(name);
                    Wait(0.3);
                    break;
                case ["open", var dialog]:
                    SampleDialogs.All[dialog]();
                    Wait(0.5);
                    break;
                case ["crater", var number]:
                    WaitUntil(() => GameManager.IsReady(), "start");
                    SampleTowns.MoveTo(int.Parse(number, CultureInfo.InvariantCulture));
                    WaitUntil(() => !GameManager.IsReady(), "restart");
                    WaitUntil(() => GameManager.IsReady(), "crater");
                    break;
                case ["event"]:
                    SampleTowns.EnterEvent();
                    WaitUntil(() => GameManager.IsReady() && GameManager.instance.gameMode == GameMode.UserEvent, "event");
                    break;
                case ["points", var amount]:
                    SampleTowns.SetPoints(double.Parse(amount, CultureInfo.InvariantCulture));
                    break;
                case ["hold", var name, var seconds]:
                    s_player.Press(name);
                    Wait(double.Parse(seconds, CultureInfo.InvariantCulture));
                    s_player.Release();
                    break;
                case ["see", var building]:
                    ViewManager.instance.GetGameboardPanel()!.ScrollToInvestment(building);
                    Wait(0.5);
                    break;
                case ["jobs"]:
                    SampleTowns.FinishJobs();
                    break;
                case ["furnish"]:
                    SampleTowns.Furnish();
                    break;
                case ["film", var seconds]:
                    Templates.SaveFilm("board", double.Parse(seconds, CultureInfo.InvariantCulture), _ => PictureMaker.OfWindow());
                    break;
                case ["film", var dialog, var seconds]:
                    SampleDialogs.All[dialog]();
                    Templates.SaveFilm(dialog, double.Parse(seconds, CultureInfo.InvariantCulture), _ => PictureMaker.OfWindow());
                    break;
                case ["guided"]:
                    guides.prereqs = null;
                    break;
                case ["language", var language]:
                    PlayerPrefsHelper.SetString("Language", language);
                    break;
                case ["key", var key]:
                    InputQueue.KeyDown(Enum.Parse<Key>(key));
                    Wait(FrameTime);
                    InputQueue.KeyUp(Enum.Parse<Key>(key));
                    Wait(0.5);
                    break;
                case ["type", .. var words]:
                    s_player.Type(string.Join(' ', words));
                    break;
                case ["shot", .. var name]:
                    Studio.Save(PictureMaker.OfWindow(), name.FirstOrDefault($"shot{++shots}"));
                    break;
                default:
                    throw new FormatException($"Unknown step: {step}");
            }
        }
    }

    private static void Wait(double seconds) => Studio.RunFrames((int)Math.Ceiling(seconds / FrameTime), FrameTime);

    private static void WaitFor(string name) => WaitUntil(() => s_player.FindOrNull(name) != null, name);

    private static void WaitUntil(Func<bool> condition, string name)
    {
        for (var waited = 0.0; !condition(); waited += FrameTime)
        {
            if (waited > LongestWait)
                throw new TimeoutException($"{name} didn't appear.");
            Wait(FrameTime);
        }
    }
}
