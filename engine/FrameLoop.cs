using Moonforge.Engine.Animation;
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
    private static bool? s_pauseNotice;
    private static Action? s_buildScene;

    /// <summary>Makes the picture.</summary>
    public static Action? Draw { get; set; }

    /// <summary>The game's time stands still and nothing is drawn, but steps go on, so that a save gets its answer.</summary>
    public static bool IsPaused { get; private set; }

    /// <summary>Minimised, asleep, or back again: told to everybody before the next updates.</summary>
    public static void SetPaused(bool paused)
    {
        if (paused != (s_pauseNotice ?? IsPaused))
            s_pauseNotice = paused;
    }

    /// <summary>Takes the scene away after this frame, except for what survives, and builds it anew.</summary>
    public static void Reload(Action buildScene) => s_buildScene = buildScene;

    public static void RunFrame()
    {
        BuildPendingScene();
        if (s_pauseNotice is { } paused)
            IsPaused = paused;
        Clock.BeginFrame(IsPaused);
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
        s_pauseNotice = null;
        IsPaused = false;
        SceneTree.Reset();
        Clock.Reset();
        RandomSource.Reset();
        InputQueue.Reset();
        LayoutQueue.Reset();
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
        if (s_pauseNotice is not { } paused)
            return;
        s_pauseNotice = null;
        SceneTree.NotifyPause(paused);
    }
}
