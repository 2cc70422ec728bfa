/*
 * Checks the queue of toasts, the short messages over the board. EnqueueToaster adds to the queue,
 * and a single window shows one toast at a time, when no dialog or screen is in the way. The tests
 * read that window through Toast and Shown and wait, with a time limit, for the title they expect.
 * The limits carry meaning: 1 s for what must come at once, 6 s for a toast that has to run out
 * first.
 */
using Moonforge.Hud;
using Moonforge.Tests.Harness;
using Moonforge.Views;
using Moonforge.Workers;

namespace Moonforge.Tests.Hud;

public sealed class ToastTests : StartedGameTest
{
    public ToastTests() => StartGame();

    private static ToasterWindow Toast => ViewManager.instance.canvasPanel!.toasterPanel!.Object.GetComponentsBelow<ToasterWindow>().Single();

    /// <summary>
    /// Empty unless the window is in its Displaying state, so a toast in any other state counts as
    /// not shown.
    /// </summary>
    private static string Shown =>
        Toast.state == ToasterWindow.ToasterState.Displaying ? Toast.titleText!.Text : "";

    [Fact]
    public void Toasts_come_one_after_another_and_go_with_a_tap()
    {
        Enqueue("One", "Two", "Three");
        WaitUntil(() => Shown == "One", seconds: 1);
        WaitUntil(() => Shown == "Two", seconds: 6);
        Toast.OnClick();
        // Within 1 s instead of 6, so it was the tap that sent the second toast away.
        WaitUntil(() => Shown == "Three", seconds: 1);
        WaitUntil(() => Toast.state == ToasterWindow.ToasterState.Ready, seconds: 6);
    }

    [Fact]
    public void A_toast_waits_while_a_dialog_is_open_and_its_time_stands_still()
    {
        var dialog = DialogHelper.DisplayLoadingDialog()!;
        // Queued first, but outdated by the time its turn comes, so it is passed over and "One" is
        // the first to appear.
        ViewManager.instance.EnqueueToaster(new() { title = "Paid meanwhile", description = "Well done", isOutdated = () => true });
        Enqueue("One", "Two");
        Frames(60);
        Assert.Equal("", Shown);
        dialog.Close();
        WaitUntil(() => Shown != "", seconds: 3);
        Assert.Equal("One", Shown);

        dialog = DialogHelper.DisplayLoadingDialog()!;
        // 60 frames of 0.2 s make 12 s, twice what a toast gets to give way elsewhere, and "One"
        // is still there.
        Frames(60, 0.2);
        Assert.Equal("One", Shown);
        dialog.Close();
        WaitUntil(() => Shown == "Two", seconds: 6);
    }

    [Fact]
    public void Toasts_cover_neither_the_buttons_of_the_board_nor_what_a_screen_shows()
    {
        WaitUntil(() => Player.FindOrNull("TrophiesButton") != null && Player.FindOrNull("InventoryButton") != null);
        Enqueue("One", "Two");
        WaitUntil(() => Shown == "One", seconds: 1);
        // Tapped while the toast is up, so it would fail if the toast lay over the button.
        Player.Tap("TrophiesButton");
        ViewManager.instance.CloseAllDialogs();
        Player.Tap("InventoryButton");
        ViewManager.instance.CloseAllDialogs();

        ViewManager.instance.LoadScreen<WorkerScreen>();
        Frames(60);
        Assert.Equal("", Shown);
        // Leaves ample time for a toast to slip through. After the screen has gone the next one is
        // "Two"; "One" doesn't come back.
        Frames(300);
        Assert.Equal("", Shown);
        ViewManager.instance.UnloadActiveScreen();
        WaitUntil(() => Shown == "Two", seconds: 3);
    }

    private static void Enqueue(params string[] titles)
    {
        foreach (var title in titles)
            ViewManager.instance.EnqueueToaster(new() { title = title, description = "Well done" });
    }
}
