using Moonforge.Hud;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Hud;

public sealed class ToastTests : StartedGameTest
{
    public ToastTests() => StartGame();

    private static ToasterWindow Toast => ViewManager.instance.canvasPanel!.toasterPanel!.Object.GetComponentsBelow<ToasterWindow>().Single();

    private static string Shown =>
        Toast.state == ToasterWindow.ToasterState.Displaying ? Toast.titleText!.Text : "";

    [Fact]
    public void Toasts_come_one_after_another_and_go_with_a_tap()
    {
        Enqueue("One", "Two", "Three");
        WaitUntil(() => Shown == "One", seconds: 1);
        WaitUntil(() => Shown == "Two", seconds: 6);
        Toast.OnClick();
        WaitUntil(() => Shown == "Three", seconds: 1);
        WaitUntil(() => Toast.state == ToasterWindow.ToasterState.Ready, seconds: 6);
    }

    [Fact]
    public void A_toast_waits_while_a_dialog_is_open_and_its_time_stands_still()
    {
        var dialog = DialogHelper.DisplayLoadingDialog()!;
        Enqueue("One", "Two");
        Frames(60);
        Assert.Equal("", Shown);
        dialog.Close();
        WaitUntil(() => Shown == "One", seconds: 3);

        dialog = DialogHelper.DisplayLoadingDialog()!;
        Frames(60, 0.2);
        Assert.Equal("One", Shown);
        dialog.Close();
        WaitUntil(() => Shown == "Two", seconds: 6);
    }

    private static void Enqueue(params string[] titles)
    {
        foreach (var title in titles)
            ViewManager.instance.EnqueueToaster(new() { title = title, description = "Well done" });
    }
}
