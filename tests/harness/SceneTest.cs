using Halvix;
using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Testing;
using Moonforge.Engine.Time;
using Moonforge.Engine.Window;
using Moonforge.Platform;
using Moonforge.Purchases;
using Moonforge.Session;

namespace Moonforge.Tests.Harness;

/// <summary>
/// Base of every test that uses the scene, the clocks or the log. Each test starts with an empty scene, moves the
/// frames by hand and can read what was logged. Such tests run one after another.
/// </summary>
[Collection(SceneCollection.Name)]
public abstract class SceneTest : IDisposable
{
    /// <summary>Each run of a test has the same luck, unless the environment gives it another.</summary>
    private static readonly int s_luck = int.TryParse(Environment.GetEnvironmentVariable("MOONFORGE_LUCK"), out var luck) ? luck : 1;

    protected SceneTest()
    {
        Player = new SimulatedPlayer(count => Frames(count));
        Clock.Source = Time;
        ResetProgram();
        Log.Written += Record;
    }

    /// <summary>The hand on the clock.</summary>
    protected ManualTimeSource Time { get; } = new();

    /// <summary>The hand on the screen.</summary>
    protected static SimulatedPlayer Player { get; private set; } = null!;

    protected List<LogEntry> Entries { get; } = [];

    /// <summary>Warnings and errors, as texts.</summary>
    protected IEnumerable<string> Complaints =>
        Entries.Where(entry => entry.Type != LogType.Info).Select(entry => entry.Message);

    /// <summary>Lets frames pass, each a sixtieth of a second unless told otherwise.</summary>
    protected void Frames(int count = 1, double seconds = 1.0 / 60)
    {
        for (var i = 0; i < count; i++)
        {
            Time.Advance(seconds);
            FrameLoop.RunFrame();
        }
    }

    public virtual void Dispose()
    {
        ResetProgram();
        DataFolder.Root = AppContext.BaseDirectory;
        Log.Written -= Record;
        GC.SuppressFinalize(this);
    }

    /// <summary>Takes back whatever a test can have changed for the whole program.</summary>
    private static void ResetProgram()
    {
        FrameLoop.Reset();
        RandomSource.Next = new Random(s_luck).NextDouble;
        GameManager.quitting = false;
        Display.SetPixelSize(540, 960);
        SortingLayers.Set("Default");
        Browser.Opener = Clipboard.Writer = null;
        PlayFabManager.client = null;
        IAPPlatformManager.store = null;
        PivoraManager.platform = null;
        PlatformBindings.activity = null;
        CrashlyticsManager.reporter = null;
        LogManager.service = null;
        // Code may write to templates before it copies them.
        TemplateLibrary.Reset();
    }

    /// <summary>Other threads have something to say too.</summary>
    private void Record(LogEntry entry)
    {
        lock (Entries)
            Entries.Add(entry);
    }
}
