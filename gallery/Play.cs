using System.Globalization;
using System.Numerics;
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

/// <summary>Uses the running game by a script of taps and waits, and takes pictures on the way.</summary>
internal sealed partial class Play(Action<int> letFramesPass)
{
    public const double FrameTime = 1.0 / 30;

    private const double LongestWait = 60;

    private readonly SimulatedPlayer _player = new(letFramesPass);
    private int _shots;

    /// <summary>Whether newcomers are led.</summary>
    private bool _isGuided;

    /// <summary>Starts the game with a new player, for as long as something is done in it.</summary>
    public static void InNewGame(Action<Play> action)
    {
        var folder = Directory.CreateTempSubdirectory("moonforge-gallery").FullName;
        UserFolder.Root = folder;
        var play = new Play(count => Studio.RunFrames(count, FrameTime));
        ViewManager.onShowLoadingPanel += play.Quieten;
        try
        {
            Studio.OpenScene().Destroy();
            using var services = new LocalServices();
            services.Backend.InBackground = false;
            GameScene.Build();
            services.EnterScene();
            action(play);
        }
        finally
        {
            ViewManager.onShowLoadingPanel -= play.Quieten;
            Directory.Delete(folder, recursive: true);
        }
    }

    public void Do(string script)
    {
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
                    Tap(name);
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
                    _player.Press(name);
                    Wait(double.Parse(seconds, CultureInfo.InvariantCulture));
                    _player.Release();
                    break;
                case ["drag", var name, var units]:
                    _player.Drag(name, new Vector2(0, float.Parse(units, CultureInfo.InvariantCulture)));
                    Wait(1);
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
                    _isGuided = true;
                    break;
                case ["language", var language]:
                    PlayerPrefsHelper.SetString("Language", language);
                    break;
                case ["key", var key]:
                    _player.Type(Enum.Parse<Key>(key));
                    Wait(0.5);
                    break;
                case ["type", .. var words]:
                    _player.Type(string.Join(' ', words));
                    break;
                case ["shot", .. var name]:
                    Studio.Save(PictureMaker.OfWindow(), name.FirstOrDefault($"shot{++_shots}"));
                    break;
                default:
                    throw new FormatException($"Unknown step: {step}");
            }
        }
    }

    /// <summary>Nothing comes up by itself. Each start reads the settings anew.</summary>
    private void Quieten()
    {
        ConfigManager.instance.GetConfig<ExpeditionConfig>()!.enabled = false;
        if (!_isGuided)
            ConfigManager.instance.GetConfig<TutorialsConfig>()!.prereqs = [new DisabledPrerequisite()];
    }

    /// <summary>A moth that flies past is given some seconds.</summary>
    private void Tap(string name)
    {
        const int mostTries = 10;
        for (var tries = 1; ; tries++)
        {
            try
            {
                _player.Tap(name);
                Wait(0.3);
                return;
            }
            catch (InvalidOperationException) when (tries < mostTries)
            {
                Wait(1);
            }
        }
    }

    private void Wait(double seconds) => letFramesPass((int)Math.Ceiling(seconds / FrameTime));

    private void WaitFor(string name) => WaitUntil(() => _player.FindOrNull(name) != null, name);

    private void WaitUntil(Func<bool> condition, string name)
    {
        for (var waited = 0.0; !condition(); waited += FrameTime)
        {
            if (waited > LongestWait)
                throw new TimeoutException($"{name} didn't appear.");
            Wait(FrameTime);
        }
    }
}
