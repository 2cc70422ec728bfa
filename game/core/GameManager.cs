namespace Moonforge.Core;

/// <summary>The root of the scene: starts everything, and knows which game is played.</summary>
public sealed class GameManager : BaseManager<GameManager>
{
    /// <summary>The program is ending; nothing may be made anew.</summary>
    public static bool quitting { get; private set; }

    public bool initializing { get; private set; }

    public bool initialized { get; private set; }

    public bool restarting { get; private set; }

    public GameMode gameMode { get; private set; } = GameMode.Default;

    /// <summary>Whether the game may run: started, and not in the middle of a restart.</summary>
    public static bool IsReady() => exists && instance is { initialized: true, restarting: false };

    protected override void OnQuit() => quitting = true;
}
