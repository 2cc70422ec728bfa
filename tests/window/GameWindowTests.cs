using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.UI;
using Moonforge.Engine.Window;
using Moonforge.Tests.Harness;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Tests.Window;

public sealed class GameWindowTests : SceneTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("moonforge-window").FullName;
    private readonly string _userFolder = UserFolder.Root;

    public GameWindowTests()
    {
        UserFolder.Root = _folder;
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
    }

    [Fact]
    public void Events_reach_the_scene_in_order_also_in_the_topmost_row_and_an_idle_picture_is_not_drawn_again()
    {
        Clock.Source = new SystemTimeSource();
        using var window = new GameWindow("Test");
        var canvas = new SceneObject("Canvas");
        canvas.AddComponent<Canvas>().FillsDisplay = true;
        canvas.AddComponent<Image>();
        var witness = canvas.AddComponent<Witness>();
        var height = Display.PixelSize.Y;
        witness.Frames.Add(() => Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 30, 0));
        witness.Frames.Add(() => Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP, 30, 0));
        witness.Frames.Add(() => Assert.False(Redraw.IsNeeded));
        witness.Frames.Add(() => Push(SDL_EventType.SDL_EVENT_QUIT, 0, 0));

        MainLoop.Run(window);

        Assert.Equal([$"down 30.5 {height - 0.5f}", $"up 30.5 {height - 0.5f}", "click", "quit", "destroyed"], witness.Seen);
        Assert.Empty(Complaints);
    }

    [Fact]
    public void What_is_held_is_let_go_when_another_window_comes_in_front()
    {
        using var window = new GameWindow("Test");
        Push(SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN, 30, 30);
        window.TakeEvents();
        Frames();
        Assert.True(Pointer.IsDown);
        Push(SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST, 0, 0);
        window.TakeEvents();
        Frames();
        Assert.False(Pointer.IsDown || Pointer.WasTap);
    }

    [Fact]
    public void Game_hears_of_the_end_even_if_the_window_s_place_can_t_be_kept()
    {
        Directory.CreateDirectory(UserFolder.PathOf("window.txt"));
        using var window = new GameWindow("Test");
        var witness = new SceneObject("Witness").AddComponent<Witness>();
        Ending.Request();
        MainLoop.Run(window);
        Assert.Equal(["quit", "destroyed"], witness.Seen);
    }

    [Fact]
    public unsafe void Without_a_display_the_window_has_the_size_that_it_had_and_plain_memory()
    {
        new WindowPlace(0, 0, 1080, 1920).Write(UserFolder.PathOf("window.txt"));
        using var window = new GameWindow("Test");
        using var windows = SDL_GetWindows()!;
        Assert.Equal(new Vector2(1080, 1920), Display.PixelSize);
        Assert.True(SDL_GetRenderer(windows[0]) == null);
    }

    [Fact]
    public void Screen_may_sleep_while_the_game_is_left_open_unless_it_asks_for_the_screen()
    {
        using var window = new GameWindow("Test");
        Assert.True(SDL_ScreenSaverEnabled());
        ScreenSaver.Allow(false);
        Assert.False(SDL_ScreenSaverEnabled());
        ScreenSaver.Allow(true);
        Assert.True(SDL_ScreenSaverEnabled());
    }

    [Fact]
    public unsafe void Who_writes_gets_letters_held_keys_and_what_is_pasted()
    {
        using var window = new GameWindow("Test");
        using var windows = SDL_GetWindows()!;
        var field = new SceneObject("Field").AddComponent<TextField>();
        window.TakeEvents();
        Assert.False(SDL_TextInputActive(windows[0]));
        Keyboard.Taker = field;
        window.TakeEvents();
        Assert.True(SDL_TextInputActive(windows[0]));

        SDL_SetClipboardText("Bellow");
        PushKey(SDL_Keycode.SDLK_V, SDL_Keymod.SDL_KMOD_LCTRL);
        PushKey(SDL_Keycode.SDLK_BACKSPACE);
        PushKey(SDL_Keycode.SDLK_BACKSPACE, isRepeat: true);
        fixed (byte* letters = "\u00E4"u8)
        {
            var typed = default(SDL_Event);
            typed.type = (uint)SDL_EventType.SDL_EVENT_TEXT_INPUT;
            typed.text.text = letters;
            SDL_PushEvent(&typed);
            window.TakeEvents();
        }
        Frames();
        Assert.Equal("Bell\u00E4", field.Text);
    }

    [Fact]
    public void Second_start_calls_the_first_of_its_own_folder_and_leaves_the_folder_to_it()
    {
        var called = new ManualResetEventSlim();
        using (var first = SingleInstance.TryStart())
        {
            first!.Called += called.Set;
            Assert.Null(SingleInstance.TryStart());
            UserFolder.Root = Directory.CreateDirectory(UserFolder.PathOf("elsewhere")).FullName;
            using var elsewhere = SingleInstance.TryStart();
            Assert.True(SingleInstance.CallOther());
            Assert.False(called.Wait(TimeSpan.FromMilliseconds(50)));

            // Somebody impatient starts it several times at once.
            UserFolder.Root = _folder;
            Parallel.For(0, 8, _ => Assert.True(SingleInstance.CallOther()));
            Assert.True(called.Wait(TimeSpan.FromSeconds(5)));
        }
        using var next = SingleInstance.TryStart();
        Assert.NotNull(next);
    }

    /// <summary>The whole path of a pipe has room for 104 letters there, and that of the temporary folder takes 49 of them.</summary>
    [Fact]
    public void Second_start_can_also_call_on_a_Mac()
    {
        var others = Pipes();
        UserFolder.Root = Directory.CreateDirectory(UserFolder.PathOf("Library/Application Support/Moonforge")).FullName;
        using var first = SingleInstance.TryStart();
        Assert.All(Pipes().Except(others), pipe => Assert.InRange(Path.GetFileName(pipe).Length, 1, 104 - 49));

        static string[] Pipes() => Directory.GetFiles(Path.GetTempPath(), "CoreFxPipe_game*");
    }

    [Fact]
    public void Folder_that_can_t_be_used_is_not_taken_for_one_in_use()
    {
        UserFolder.Root = UserFolder.PathOf("nowhere");
        Assert.Throws<DirectoryNotFoundException>(SingleInstance.TryStart);
    }

    [Theory]
    [InlineData("https://example.org/a?b=c d", "https://example.org/a?b=c%20d")]
    [InlineData("http://example.org", "http://example.org/")]
    [InlineData("file:///etc/passwd", null)]
    [InlineData("javascript:alert(1)", null)]
    [InlineData("example.org", null)]
    [InlineData("/bin/sh", null)]
    [InlineData("--help", null)]
    [InlineData("", null)]
    [InlineData(null, null)]
    public void Only_web_addresses_are_opened(string? address, string? opened)
    {
        string? seen = null;
        Browser.Opener = uri => seen = uri;
        Browser.Open(address);
        Browser.Opener = null;
        Assert.Equal(opened, seen);
    }

    [Theory]
    [InlineData("100 50 540 960", true)]
    [InlineData("-1000 50 540 960", false)]
    [InlineData("1900 50 540 960", false)]
    [InlineData("100 -50 540 960", false)]
    [InlineData("100 50 540 2000", false)]
    [InlineData("100 50 540", false)]
    [InlineData("100 50 0 0", false)]
    [InlineData("", false)]
    public void Window_comes_back_only_to_where_it_can_be_seen(string stored, bool isUsed)
    {
        var file = UserFolder.PathOf("place");
        File.WriteAllText(file, stored);
        Assert.Equal(isUsed, WindowPlace.Read(file)?.IsUsableIn(new WindowPlace(0, 0, 1920, 1040)) == true);
    }

    public override void Dispose()
    {
        UserFolder.Root = _userFolder;
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    private static unsafe void Push(SDL_EventType type, float x, float y)
    {
        var happened = default(SDL_Event);
        happened.type = (uint)type;
        happened.button.button = (byte)SDLButton.SDL_BUTTON_LEFT;
        happened.button.x = x;
        happened.button.y = y;
        SDL_PushEvent(&happened);
    }

    private static unsafe void PushKey(SDL_Keycode key, SDL_Keymod modifiers = 0, bool isRepeat = false)
    {
        var happened = default(SDL_Event);
        happened.type = (uint)SDL_EventType.SDL_EVENT_KEY_DOWN;
        happened.key.key = key;
        happened.key.mod = modifiers;
        happened.key.repeat = isRepeat;
        SDL_PushEvent(&happened);
    }

    /// <summary>Writes down what it sees, and does one thing a frame.</summary>
    private sealed class Witness : Component, IPointerDown, IPointerUp, IPointerClick
    {
        public List<Action> Frames { get; } = [];

        public List<string> Seen { get; } = [];

        public void OnPointerDown(PointerEvent pointer) => Seen.Add($"down {pointer.Position.X} {pointer.Position.Y}");

        public void OnPointerUp(PointerEvent pointer) => Seen.Add($"up {pointer.Position.X} {pointer.Position.Y}");

        public void OnPointerClick(PointerEvent pointer) => Seen.Add("click");

        protected override void OnUpdate()
        {
            if (Frames.Count == 0)
                return;
            var next = Frames[0];
            Frames.RemoveAt(0);
            next();
        }

        protected override void OnQuit() => Seen.Add("quit");

        protected override void OnDestroyed() => Seen.Add("destroyed");
    }
}
