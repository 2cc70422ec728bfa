using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Steps;
using Moonforge.Tests.Harness;
using Moonforge.Views;

namespace Moonforge.Tests.Views;

public sealed class ScreenLoadingTests : StartedGameTest
{
    private readonly List<string> _heard = [];

    public ScreenLoadingTests()
    {
        AddTemplate<SlowScreen>();
        AddTemplate<OtherScreen>();
        ViewManager.screenLoadedEvent += HearLoaded;
        ViewManager.activeScreenWillUnloadEvent += HearWillUnload;
        ViewManager.activeScreenUnloadedEvent += HearUnloaded;
        StartGame();
    }

    private static ViewManager Views => ViewManager.instance;

    [Fact]
    public void A_screen_takes_the_place_of_the_last_one_and_leaving_it_shows_the_board()
    {
        Views.LoadScreen<SlowScreen>();
        Assert.True(Views.loadingScreen);
        Views.LoadScreen<OtherScreen>();
        Assert.Contains("Cannot load screen; already loading a screen.", Complaints);
        Frames(10);
        var slow = Assert.IsType<SlowScreen>(Views.activeScreen);

        Views.LoadScreen<OtherScreen>(screen => _heard.Add("callback"));
        Frames(10);
        Assert.IsType<OtherScreen>(Views.activeScreen);
        Assert.Equal(1, slow.Left);
        Assert.False(slow.Exists());

        Views.UnloadActiveScreen(() => _heard.Add("callback"));
        Frames(10);
        Assert.Null(Views.activeScreen);
        Assert.False(Views.canvasPanel!.screenPanel!.Object.ActiveSelf);
        Assert.Equal(["SlowScreen", "OtherScreen", "callback", "leaving", "left", "callback"], _heard);
    }

    [Fact]
    public void Leaving_twice_leaves_once_and_what_is_loaded_meanwhile_waits()
    {
        Views.LoadScreen<SlowScreen>();
        Frames(10);
        var slow = (SlowScreen)Views.activeScreen!;
        Views.UnloadActiveScreen();
        Views.UnloadActiveScreen();
        Views.LoadScreen<OtherScreen>();
        Frames(10);
        Assert.Equal(1, slow.Left);
        Assert.IsType<OtherScreen>(Views.activeScreen);
        Assert.True(Views.activeScreen!.Object.ActiveInTree);
    }

    [Fact]
    public void A_screen_without_a_template_changes_nothing()
    {
        Views.LoadScreen<SlowScreen>();
        Frames(10);
        Views.LoadScreen<MissingScreen>();
        Frames(10);
        Assert.False(Views.loadingScreen);
        Assert.IsType<SlowScreen>(Views.activeScreen);
        Assert.Contains("Cannot load screen; newScreen is null.", Complaints);
    }

    [Fact]
    public void A_point_of_a_wide_window_is_found_on_the_canvas()
    {
        Display.SetPixelSize(1600, 900);
        Assert.Equal(Views.canvasPanel!.GetWidth(), Views.ScreenToCanvasPosition(new(Display.Column.Right, 0)).X, 0.01f);
        Assert.Equal(0, Views.ScreenToCanvasPosition(new(Display.Column.Left, 0)).X);
    }

    public override void Dispose()
    {
        ViewManager.screenLoadedEvent -= HearLoaded;
        ViewManager.activeScreenWillUnloadEvent -= HearWillUnload;
        ViewManager.activeScreenUnloadedEvent -= HearUnloaded;
        base.Dispose();
    }

    private void HearLoaded(BaseScreen screen) => _heard.Add(screen.GetType().Name);

    private void HearWillUnload() => _heard.Add("leaving");

    private void HearUnloaded() => _heard.Add("left");

    public sealed class SlowScreen : BaseScreen
    {
        public int Left { get; private set; }

        public override IEnumerator<Wait> Unpopulate()
        {
            Left++;
            for (var i = 0; i < 3; i++)
                yield return Wait.NextFrame;
        }
    }

    public sealed class OtherScreen : BaseScreen;

    public sealed class MissingScreen : BaseScreen;
}
