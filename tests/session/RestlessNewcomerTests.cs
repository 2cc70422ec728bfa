using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Tests.Harness;
using Moonforge.Tutorials;
using Moonforge.Views;

namespace Moonforge.Tests.Session;

/// <summary>
/// Somebody new who taps about while he is being led. What lies round his board and where the hand points follows from what
/// he has done, so a restart changes nothing.
/// </summary>
public sealed class RestlessNewcomerTests : NewcomerTest
{
    /// <summary>How often he looks between two restarts.</summary>
    private const int STRETCH = 200;

    /// <summary>The menu looks every five seconds for what it has to tell.</summary>
    private const int QUIET_FRAMES = 310;

    [Fact]
    public void A_restart_heals_nothing()
    {
        StartGame();
        PlayUntil(() => GetLevel() >= 3 && TutorialManager.instance.IsFTUEFinished(), minutes: 60);
        CompareWithRestart();
        Assert.Empty(Errors);
    }

    protected override void Look()
    {
        if (Looks % STRETCH == STRETCH - 1)
            CompareWithRestart();
        // Somebody rich learns faster.
        ResourceManager.instance.ModifyResourceAmount("Points", 5 + ResourceManager.instance.GetResourceAmount("Points") / 4);
        switch (RandomSource.Range(0, 6))
        {
            case 0:
                TapSomething();
                break;
            case 1:
                Player.Type(Key.Escape);
                break;
            default:
                if (Dialog != null || !TryFollowHand())
                    base.Look();
                break;
        }
    }

    private void CompareWithRestart()
    {
        var seen = LookRound();
        RestartProgram();
        Assert.Equal(seen, LookRound());
    }

    /// <summary>What there is to tap round the board, and what the hand points at.</summary>
    private List<string> LookRound()
    {
        var quiet = 0;
        WaitUntil(() => (quiet = PutAway() ? 0 : quiet + 1) > QUIET_FRAMES);
        var board = ViewManager.instance.GetGameboardPanel()!;
        return
        [
            .. new[] { board.topHUDPanel!.Object, board.bottomHUDPanel!.Object }
                .SelectMany(panel => panel.GetComponentsBelow<Control>()).Select(Describe),
            .. board.Object.GetComponentsBelow<TutorialUIPointer>().Select(Describe),
        ];
    }

    /// <summary>Closes what is open, and hears out whoever speaks.</summary>
    private static bool PutAway()
    {
        var views = ViewManager.instance;
        if (!GameManager.IsReady() || views.isUIBlocked)
            return true;
        if (views is { activeDialog: null, activeScreen: null, speech: NarratorDialog speech })
            speech.OnClick();
        else if (views is { activeDialog: null, activeScreen: null } && views.GetGameboardPanel()!.bottomHUDPanel!.bottomPanelInstance?.IsOpen() != true)
            return false;
        else
            Player.Type(Key.Escape);
        return true;
    }

    private static string Describe(Component component) => $"{component.Object.Parent?.Name}/{component.Name}";
}
