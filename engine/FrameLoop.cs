using Moonforge.Engine.Animation;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;

namespace Moonforge.Engine;

/// <summary>
/// The order of everything that happens in a frame. Who hosts the scene (a window, a test, the gallery) hangs its
/// drawing in, and calls <see cref="RunFrame"/>.
/// </summary>
public static class FrameLoop
{
    private static readonly Queue<bool> s_pauseNotices = [];
    private static Action? s_buildScene;
    private static bool s_willBePaused;

    /// <summary>Makes the picture.</summary>
    public static Action? Draw { get; set; }

    /// <summary>The game's time stands still and nothing is drawn, but steps go on, so that a save gets its answer.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>
    /// Minimised, asleep, or back again: told to everybody before the next updates, a short pause together with its end.
    /// </summary>
    public static void SetPaused(bool paused)
    {
        if (paused == s_willBePaused)
            return;
        s_willBePaused = paused;
        s_pauseNotices.Enqueue(paused);
    }

    /// <summary>Takes the scene away after this frame, except for what survives, and builds it anew.</summary>
    public static void Reload(Action buildScene) => s_buildScene = buildScene;

    public static void RunFrame()
    {
        BuildPendingScene();
        IsPaused = s_willBePaused;
        Clock.BeginFrame(IsPaused);
        AudioMixer.Main.BeginFrame(IsPaused, Clock.UnscaledDeltaTime);
        InputQueue.Deliver();
        TellPause();
        SceneTree.RunStarts();
        SceneTree.RunUpdates();
        StepRunner.RunFrame();
        TweenRunner.RunFrame();
        SceneTree.RunAnimations();
        SceneTree.RunStarts();
        SceneTree.RunLateUpdates();
        SceneTree.DestroyDoomed();
        StartLatecomers();
        LayoutQueue.Run();
        if (!IsPaused)
            Draw?.Invoke();
        StepRunner.RunEndOfFrame();
        SceneTree.DestroyDoomed();
    }

    /// <summary>
    /// Tells everybody that the program ends, lets frames pass as long as they are needed, then takes the scene away.
    /// </summary>
    public static void Quit(Func<bool>? needsFrame = null)
    {
        SceneTree.NotifyQuit();
        while (needsFrame?.Invoke() == true)
            RunFrame();
        SceneTree.Clear(everything: true);
    }

    /// <summary>Forgets the scene, its clocks and everything that hangs in the loop.</summary>
    public static void Reset()
    {
        s_buildScene = null;
        s_pauseNotices.Clear();
        IsPaused = s_willBePaused = false;
        SceneTree.Reset();
        Clock.Reset();
        InputQueue.Reset();
        LayoutQueue.Reset();
        Control.Reset();
        AudioMixer.Main.Reset();
        Ending.Reset();
        FrameRate.Reset();
        TweenRunner.Reset();
        Draw = null;
    }

    private static void BuildPendingScene()
    {
        if (s_buildScene is not { } build)
            return;
        s_buildScene = null;
        SceneTree.Clear(everything: false);
        build();
    }

    private static void TellPause()
    {
        while (s_pauseNotices.TryDequeue(out var paused))
            SceneTree.NotifyPause(paused);
    }

    /// <summary>What late updates and last hooks made is in the picture too, so it needs its first-frame hook.</summary>
    private static void StartLatecomers()
    {
        while (SceneTree.HasStarts)
        {
            SceneTree.RunStarts();
            SceneTree.DestroyDoomed();
        }
    }
}
