using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Time;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class DialogTests : StartedGameTest
{
    private readonly List<string> _heard = [];

    public DialogTests()
    {
        BaseDialog.OnDialogClosed += Hear;
        AddTemplate<SlowDialog>();
        AddTemplate<HastyDialog>();
        AddTemplate<FailingDialog>();
        StartGame();
    }

    private static DialogPanel Panel => ViewManager.instance.dialogCanvasPanel!.dialogPanel!;

    [Fact]
    public void The_first_answer_counts_and_calls_back_once()
    {
        var accepted = 0;
        var dialog = DialogHelper.DisplayAcceptDialog(new() { titleText = "A", messageText = "?", acceptButtonCallback = () => accepted++ })!;
        Frames(30);
        Assert.Contains("?", Player.ReadTexts("DialogCanvas"));

        dialog.OnAcceptButtonClick();
        dialog.OnAcceptButtonClick();
        dialog.OnCloseButtonClick();
        Assert.Equal(1, accepted);
        Assert.Same(dialog, Dialog);
        Frames(15);
        Assert.Null(Dialog);
        Assert.Equal(["ConfirmDialog"], _heard);
    }

    [Fact]
    public void A_tap_beside_a_dialog_closes_it_unless_it_asks_to_stay()
    {
        DialogHelper.DisplayAlertDialog("Stay", "", forceClose: true);
        Frames(30);
        TapBeside();
        Assert.NotNull(Dialog);
        Player.Tap("AcceptButton");
        Frames(30);
        DialogHelper.DisplayAlertDialog("Go", "");
        Frames();
        TapBeside();
        // That was the second of two quick taps on what opened it.
        Assert.NotNull(Dialog);
        TapBeside();
        Assert.Null(Dialog);
    }

    [Fact]
    public void A_new_dialog_hides_the_one_below_until_it_closes()
    {
        var first = DialogHelper.DisplayConfirmDialog(new() { titleText = "First" })!;
        Frames(30);
        var second = DialogHelper.DisplayConfirmDialog(new() { titleText = "Second" })!;
        // The second of two quick taps isn't meant for it, though it is still to be seen.
        Assert.Throws<InvalidOperationException>(() => Player.Tap("AcceptButton"));
        Frames(30);
        Assert.False(first.Object.ActiveInTree);
        Assert.Same(second, Dialog);

        second.Close();
        Frames(30);
        Assert.True(first.Object.ActiveInTree);
        Assert.Same(first, Dialog);
        Assert.Equal(1, first.root.LocalScale.X);
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Null(Dialog);
    }

    [Fact]
    public void One_that_is_covered_as_it_comes_is_not_seen_before_its_turn()
    {
        var first = DialogHelper.DisplayAlertDialog("First", "", hideCurrentDialog: true)!;
        Frames(3);
        var second = DialogHelper.DisplayConfirmDialog(new() { titleText = "Second" })!;
        Assert.False(first.Object.ActiveInTree);
        Frames(30);
        Assert.False(first.Object.ActiveInTree);

        second.Close(skipTween: true);
        Frames(30);
        Assert.True(first.Object.ActiveInTree);
        Assert.Equal(1, first.root.LocalScale.X);
    }

    [Fact]
    public void One_that_closes_itself_as_it_opens_leaves_no_trace()
    {
        Assert.Null(ViewManager.instance.StackDialog<HastyDialog>(disableBlur: true));
        Assert.Null(Dialog);
        Frames(30);
        Assert.False(Panel.Object.ActiveSelf);
        Assert.Equal(["HastyDialog"], _heard);
    }

    /// <summary>While the one above goes, the one below has begun to hide or to close: neither may get stuck.</summary>
    [Fact]
    public void Opening_and_closing_in_one_frame_leaves_nothing_behind()
    {
        var first = DialogHelper.DisplayConfirmDialog(new() { titleText = "First" })!;
        Frames(30);
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Second" })!.Close(skipTween: true);
        Frames(30);
        Assert.Same(first, Dialog);
        Assert.True(first.Object.ActiveInTree);
        Assert.Equal(1, first.root.GetComponent<CanvasGroup>()!.Alpha);

        first.Close();
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Third" })!.Close(skipTween: true);
        Frames(30);
        Assert.Null(Dialog);
        Assert.False(Panel.Object.ActiveSelf);
    }

    [Fact]
    public void All_dialogs_close_at_once_each_only_once()
    {
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Dialog" });
        var slow = ViewManager.instance.StackDialog<SlowDialog>()!;
        slow.Close();
        slow.Close();
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Dialog" });
        ViewManager.instance.CloseAllDialogs();
        Assert.Null(Dialog);
        Frames(180);
        Assert.Equal(["ConfirmDialog", "SlowDialog", "ConfirmDialog"], _heard);
        Assert.Equal((1, 1), (slow.Begun, slow.Closed));
    }

    [Fact]
    public void One_that_fails_as_it_closes_goes_all_the_same()
    {
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Dialog" });
        ViewManager.instance.StackDialog<FailingDialog>()!.Close();
        Assert.IsType<ConfirmDialog>(Dialog);
        Assert.Single(Errors);
    }

    [Fact]
    public void What_comes_up_when_a_dialog_closes_goes_too_when_all_are_to_go()
    {
        var isLast = false;
        BaseDialog.OnDialogClosed += OpenNext;
        DialogHelper.DisplayConfirmDialog(new() { titleText = "Dialog" });
        ViewManager.instance.CloseAllDialogs();
        Assert.Null(Dialog);
        BaseDialog.OnDialogClosed -= OpenNext;

        void OpenNext(BaseDialog closed)
        {
            if (!isLast)
                DialogHelper.DisplayAlertDialog("Next", "");
            isLast = true;
        }
    }

    [Fact]
    public void Dialogs_that_always_open_another_one_don_t_hang_the_game()
    {
        BaseDialog.OnDialogClosed += OpenNext;
        DialogHelper.DisplayAlertDialog("First", "");
        ViewManager.instance.CloseAllDialogs();
        BaseDialog.OnDialogClosed -= OpenNext;
        Assert.NotNull(Dialog);
        Assert.Contains(Complaints, text => text.StartsWith("Each dialog that closes opens another one"));

        static void OpenNext(BaseDialog closed) => DialogHelper.DisplayAlertDialog("Next", "");
    }

    [Fact]
    public void A_finger_that_closes_a_dialog_as_it_comes_down_leaves_the_one_below_alone()
    {
        var below = DialogHelper.DisplayAlertDialog("Below", "")!;
        var above = DialogHelper.DisplayAlertDialog("Above", "")!;
        (above.closeOnPress, above.tweenDisabled) = (true, true);
        Frames(30);
        TapBeside();
        Assert.Same(below, Dialog);
        TapBeside();
        Assert.Null(Dialog);
    }

    [Fact]
    public void The_board_is_blurred_behind_a_dialog_and_sharp_again_after_it()
    {
        var camera = ViewManager.instance.canvasPanel!.canvasCamera!;
        var dialog = DialogHelper.DisplayConfirmDialog(new() { titleText = "Blur" })!;
        Assert.Same(ViewManager.instance.blurTexture, camera.Target);
        dialog.Close(skipTween: true);
        Assert.Null(camera.Target);
        Assert.Same(camera, ViewManager.instance.GetMainCamera());
    }

    [Fact]
    public void A_board_that_was_to_stay_sharp_does_when_a_dialog_below_goes()
    {
        var below = DialogHelper.DisplayAlertDialog("Below", "")!;
        ViewManager.instance.StackDialog<SlowDialog>(disableBlur: true);
        below.Close(skipTween: true);
        Assert.Null(ViewManager.instance.canvasPanel!.canvasCamera!.Target);
    }

    [Fact]
    public void The_board_grows_dark_and_bright_again_without_a_leap()
    {
        var dialog = DialogHelper.DisplayConfirmDialog(new())!;
        var seen = new List<float>();
        for (var frame = 0; frame < 60; frame++)
        {
            seen.Add(Panel.backgroundImage!.Color.A);
            if (frame == 30)
                dialog.Close(skipTween: true);
            Frames();
        }
        Assert.Equal((0, dialog.backgroundColor.A, 0), (seen[0], seen[30], seen[^1]));
        Assert.All(seen.Zip(seen.Skip(1)), pair => Assert.InRange(pair.Second - pair.First, -0.2f, 0.2f));
    }

    [Fact]
    public void An_alert_stands_out_from_the_dialog_below_it()
    {
        var below = DialogHelper.DisplayConfirmDialog(new())!;
        Frames(30);
        var alert = DialogHelper.DisplayAlertDialog("Alert", "")!;
        Frames(30);
        var veil = Panel.coverImage!;
        Assert.Equal(alert.backgroundColor, veil.Color);
        Assert.InRange(veil.Object.SiblingIndex, below.root.SiblingIndex + 1, alert.root.SiblingIndex - 1);
        alert.Close();
        Frames(30);
        Assert.Equal(0, veil.Color.A);
        Player.Tap("AcceptButton");
        Frames(30);
        Assert.Null(Dialog);
    }

    [Fact]
    public void An_open_dialog_can_refresh_itself_in_real_time()
    {
        var calls = 0;
        DialogHelper.DisplayConfirmDialog(new() { updateInterval = 1, updateCallback = _ => calls++ });
        Clock.TimeScale = 0;
        Frames(35, 0.1);
        Assert.InRange(calls, 3, 4);
    }

    public override void Dispose()
    {
        BaseDialog.OnDialogClosed -= Hear;
        base.Dispose();
    }

    private void Hear(BaseDialog dialog) => _heard.Add(dialog.GetType().Name);

    private void TapBeside()
    {
        InputQueue.PointerDown(new(270, 20));
        Frames(2);
        InputQueue.PointerUp(new(270, 20));
        Frames(30);
    }

    /// <summary>Fades out for two seconds, whoever asks.</summary>
    public sealed class SlowDialog : BaseDialog
    {
        public int Begun { get; private set; }

        public int Closed { get; private set; }

        protected override void BeginClosing(bool skipTween)
        {
            Begun++;
            ComicFadeOutAnimation(2, 0, CloseNow);
        }

        protected override void OnClosed()
        {
            Closed++;
            base.OnClosed();
        }
    }

    /// <summary>Finds as it opens that it isn't needed.</summary>
    public sealed class HastyDialog : BaseDialog
    {
        protected override void OnOpened() => Close();
    }

    public sealed class FailingDialog : BaseDialog
    {
        protected override void OnClosed() => throw new InvalidOperationException("There is no board.");
    }
}
