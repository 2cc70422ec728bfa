using Moonforge.Core;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class LoadingPanelTests : StartedGameTest
{
    private static LoadingPanel? Panel => ViewManager.exists ? ViewManager.instance.canvasPanel?.loadingPanel : null;

    [Fact]
    public void The_bar_never_falls_and_each_message_can_be_read()
    {
        BeginGame();
        WaitUntil(() => Panel?.loadingProgressBar is { Object.ActiveInTree: true });
        var share = 0.0;
        var messages = new List<(string Text, double Time)>();
        while (!GameManager.IsReady())
        {
            var bar = Panel!.loadingProgressBar!;
            Assert.True(bar.Object.ActiveSelf);
            Assert.InRange(bar.currentValue / bar.maxValue, share, 1);
            share = bar.currentValue / bar.maxValue;
            if (messages.Count == 0 || messages[^1].Text != Panel.loadingText!.Text)
                messages.Add((Panel.loadingText!.Text, Time.Seconds));
            Frames();
        }
        Assert.True(messages.Count > 1);
        Assert.All(messages.Zip(messages.Skip(1)), pair => Assert.True(pair.Second.Time - pair.First.Time >= 0.7));
    }

    [Fact]
    public void All_lamps_burn_before_the_board_comes()
    {
        BeginGame();
        while (!GameManager.IsReady())
            Frames(1, 0.002);
        var lamps = Panel!.town!.Object.GetComponentsBelow<Image>().Where(part => part.Name.StartsWith("Lamp")).ToList();
        Assert.Contains(lamps, lamp => lamp.Color.A < 1);
        WaitUntil(() => Panel.GetComponent<CanvasGroup>()!.Alpha < 1, seconds: 1);
        Assert.All(lamps, lamp => Assert.InRange(lamp.Color.A, 0.8f, 1));
        WaitUntil(() => !Panel.Object.ActiveSelf, seconds: 1);
    }

    [Fact]
    public void Nobody_can_tap_what_lies_behind_it()
    {
        StartGame();
        ViewManager.instance.CloseAllDialogs();
        GameManager.instance.StartSteps(GameManager.instance.SoftRestart());
        Assert.Equal(Panel!.Object, HitTest.At(new(270, 480)));
    }
}
