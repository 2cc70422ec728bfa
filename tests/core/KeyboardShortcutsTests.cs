/*
 * Drives the back key, the frame counter, the screenshot shortcut and the lowest-frame-rate record
 * through a started game. Key tests type Escape through the simulated player and then look at the
 * open dialog or at whether the program was asked to end. The other tests call the shortcuts
 * directly and read back stored preferences, shown texts, saved files or logged messages. Time
 * passes only when a test runs frames, so what is expected depends on how many are run and how
 * long each is.
 */
using Halvix;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Input;
using Moonforge.Engine.Window;
using Moonforge.Session;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Core;

/// <summary>The back key, and what developers see of the frames.</summary>
public sealed class KeyboardShortcutsTests : StartedGameTest
{
    private static KeyboardShortcuts Shortcuts => GameManager.instance.GetComponent<KeyboardShortcuts>()!;

    [Fact]
    public void Back_means_nothing_before_the_game_runs_and_takes_its_own_question_back()
    {
        BeginGame();
        Frames(2);
        Player.Type(Key.Escape);
        WaitUntil(() => GameManager.IsReady());
        Assert.Null(Dialog);

        // The second press of a round closes the question that the first one opened; the second
        // round shows that it can be asked again.
        for (var i = 0; i < 2; i++)
        {
            PressBack();
            Assert.IsType<ConfirmDialog>(Dialog);
            PressBack();
            Assert.Null(Dialog);
        }
        Assert.False(Ending.IsRequested);
    }

    [Fact]
    public void The_back_key_closes_what_is_open_and_then_asks_whether_to_leave()
    {
        StartGame();
        var below = DialogHelper.DisplayConfirmDialog(new() { titleText = "Below" });
        DialogHelper.DisplayConfirmDialog(new() { titleText = "On top" });
        Frames(30);
        PressBack();
        Assert.Same(below, Dialog);
        PressBack();
        Assert.Null(Dialog);
        PressBack();
        Assert.Equal(["LEAVE THE TOWN?", "Your town is saved. So is the soup.", "Stay", "Leave"], Player.ReadTexts("DialogCanvas"));
        Player.Tap("AcceptButton");
        Assert.True(Ending.IsRequested);
    }

    [Fact]
    public void Developers_can_count_frames_and_take_pictures()
    {
        StartGame();
        Shortcuts.ToggleFPSCounter();
        Assert.True(PlayerPrefsHelper.GetBool("FPSCounter"));
        Frames(30);
        Assert.Contains("16.7 ms (60 fps)", Player.ReadTexts("FPSCounter"));
        Shortcuts.ToggleFPSCounter();
        Assert.False(PlayerPrefsHelper.GetBool("FPSCounter"));
        Assert.Null(Shortcuts.GetComponent<FPSCounter>());

        Shortcuts.TakeScreenshot();
        var file = Assert.Single(Directory.GetFiles(UserFolder.Root, "screenshot_*.png"));
        Assert.Contains($"Screenshot saved in: {file}", Complaints);
    }

    [Fact]
    public void Slowest_second_is_remembered()
    {
        StartGame();
        // Three seconds at 30 frames per second, then three at 20, then three at 30 again: the
        // minimum must stay near 20 after the recovery.
        Frames(90, 1.0 / 30);
        Assert.InRange(PerformanceManager.instance.minFPS, 29, 31);
        Frames(60, 0.05);
        Frames(90, 1.0 / 30);
        Assert.InRange(PerformanceManager.instance.minFPS, 19, 21);
    }

    /// <summary>
    /// The 30 frames give a dialog time to open or close before the caller looks at it.
    /// </summary>
    private void PressBack()
    {
        Player.Type(Key.Escape);
        Frames(30);
    }
}
