using System.Globalization;
using System.Numerics;
using Moonforge.Collections;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Production;
using Moonforge.Rules;
using Moonforge.Services;
using Moonforge.Session;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Harness;

/// <summary>Base of tests that play the whole game, from its first frame, with services of their own.</summary>
public abstract class StartedGameTest : SceneTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("moonforge").FullName;
    private readonly List<string> _templates = [];

    protected StartedGameTest()
    {
        UserFolder.Root = _folder;
        ViewManager.onShowLoadingPanel += ChangeSettings;
        OpenServices();
        // They would open in front of what a test looks at.
        Services.Backend.SetTitleData("NewsPayload", "{}");
    }

    protected LocalServices Services { get; private set; } = null!;

    protected static UserModel? User => UserManager.instance.GetUser();

    /// <summary>What new players begin with, whatever the shipped settings give them.</summary>
    protected static double FirstPoints => SessionManager.instance.GetDefaultUser()!.resources["Points"];

    protected static BaseDialog? Dialog => ViewManager.instance.activeDialog;

    /// <summary>What the backend holds of the player.</summary>
    protected Dictionary<string, string> SavedTexts
    {
        get
        {
            var call = Services.Backend.GetUserData();
            WaitUntil(() => call.isDone);
            return call.result!.Data;
        }
    }

    /// <summary>The daily calendar would come up in the middle of other tests.</summary>
    protected virtual bool HasCalendar => false;

    /// <summary>Whether newcomers are led. Most tests are about people who know their way.</summary>
    protected virtual bool IsGuided => false;

    /// <summary>What went wrong, without the notes on what the game doesn't have yet.</summary>
    protected IEnumerable<string> Errors =>
        Entries.Where(entry => entry.Type is LogType.Error or LogType.Exception).Select(entry => entry.Message);

    /// <summary>Starts the game and lets it run until it is ready, and has saved what the time away brought.</summary>
    protected void StartGame()
    {
        BeginGame();
        WaitUntil(() => GameManager.IsReady());
        WaitUntil(() => !IdleManager.instance.processOfflineNextUpdate && !SessionManager.instance.savingUser);
    }

    /// <summary>Gives a dialog or a screen of a test's own an empty template. The game must not have started yet.</summary>
    protected void AddTemplate<T>()
        where T : Component
    {
        var path = DataFolder.Resolve($"data/templates/{typeof(T).Name}.xml")!;
        File.WriteAllText(path, $"""<object component="{typeof(T).Name}" />""");
        _templates.Add(path);
        TemplateLibrary.Reset();
    }

    protected void BeginGame()
    {
        GameScene.Build();
        Services.EnterScene();
    }

    protected void RestartProgram(Action? meanwhile = null)
    {
        EndProgram(meanwhile);
        StartGame();
    }

    /// <summary>
    /// Ends the program as it would end by itself. The services are there for the next start; what is done meanwhile, they
    /// find.
    /// </summary>
    protected void EndProgram(Action? meanwhile = null)
    {
        Engine.FrameLoop.Quit(() =>
        {
            Time.Advance(1.0 / 60);
            return Ending.IsHeld;
        });
        KillProgram(meanwhile);
    }

    /// <summary>Ends the program in the middle of whatever it does: nothing more is saved.</summary>
    protected void KillProgram(Action? meanwhile = null)
    {
        var logged = Entries.Count;
        Services.Dispose();
        Engine.FrameLoop.Reset();
        // Whatever still wanted to say something then is out of the world.
        Entries.RemoveRange(logged, Entries.Count - logged);
        LanguageTable.Reset();
        meanwhile?.Invoke();
        OpenServices();
    }

    /// <summary>Taps whatever there is, sometimes twice, and says what it was.</summary>
    protected static string? TapSomething()
    {
        var (control, place) = SceneTree.Roots.SelectMany(root => root.GetComponentsBelow<Control>()).Where(control => control.IsUsable)
            .OrderBy(_ => RandomSource.Next()).Select(control => (control, FindPlace(control))).FirstOrDefault(found => found.Item2 != null);
        if (place == null)
            return null;
        for (var taps = RandomSource.Range(1, 3); taps > 0; taps--)
        {
            InputQueue.PointerDown(place.Value);
            InputQueue.PointerUp(place.Value);
        }
        return $"{control.Object.Parent?.Name}/{control.Name}";
    }

    protected void WaitForRestart()
    {
        WaitUntil(() => !GameManager.IsReady());
        WaitUntil(() => GameManager.IsReady());
        // The settings were read anew.
        ExpeditionManager.instance.config!.enabled = HasCalendar;
    }

    protected void WaitUntil(Func<bool> condition, double seconds = 60)
    {
        for (var passed = 0.0; !condition(); passed += 1.0 / 30)
        {
            Assert.True(passed < seconds, $"Nothing came of it. Errors: {string.Join("; ", Errors)}");
            Frames(1, 1.0 / 30);
        }
    }

    public override void Dispose()
    {
        base.Dispose();
        ViewManager.onShowLoadingPanel -= ChangeSettings;
        Services.Dispose();
        LanguageTable.Reset();
        Directory.Delete(_folder, recursive: true);
        _templates.ForEach(File.Delete);
    }

    /// <summary>Where a finger meets it, if it can be reached.</summary>
    private static Vector2? FindPlace(Control control)
    {
        var place = control.Object.GetComponentInParents<Canvas>()?.WorldToScreen(control.Object.ToWorld(control.Object.LocalRect.Center));
        return place is { } point && Display.Column.Contains(point) && HitTest.At(point)?.GetComponentInParents<Control>() == control ? point : null;
    }

    /// <summary>At each start, since a new scene reads them anew.</summary>
    private void ChangeSettings()
    {
        ConfigManager.instance.GetConfig<ExpeditionConfig>()!.enabled = HasCalendar;
        if (!IsGuided)
            ConfigManager.instance.GetConfig<TutorialsConfig>()!.prereqs = [new DisabledPrerequisite()];
    }

    private void OpenServices()
    {
        GameManager.quitting = false;
        Services = new LocalServices();
        Services.Backend.InBackground = Services.Content.InBackground = false;
        // Whatever this machine speaks.
        if (!CultureInfo.InstalledUICulture.Equals(CultureInfo.InvariantCulture) && PlayerPrefsHelper.GetString(LanguageTable.LANGUAGE_KEY) == "")
            PlayerPrefsHelper.SetString(LanguageTable.LANGUAGE_KEY, "English");
    }
}
