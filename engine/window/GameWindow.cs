using System.Runtime.InteropServices;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Engine.Window;

/// <summary>
/// The program's window: shows the scene's picture and hears of everything that happens. Without a display it works all
/// the same, off-screen.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    private const int IconSize = 128;
    private const int LeastWidth = 270;
    private const int LeastHeight = 480;

    /// <summary>Width by height; still below that of the longest phones, which pictures are made for.</summary>
    private const float NarrowestShape = 0.42f;

    private readonly PosixSignalRegistration[] _signals = Ending.HeedSignals();
    private readonly SDL_Window* _window;
    private WindowSurface? _surface;
    private double _lastDrawn;
    private volatile bool _isCalled;

    /// <param name="ground">What the window shows until there is a picture.</param>
    public GameWindow(string title, Color32 ground = default)
    {
        StartVideo();
        SDL_SetAppMetadata(title, null, title.ToLowerInvariant());
        Browser.Opener = address => SDL_OpenURL(address);
        Clipboard.Writer = text => SDL_SetClipboardText(text);
        ScreenSaver.Switch = isAllowed => _ = isAllowed ? SDL_EnableScreenSaver() : SDL_DisableScreenSaver();
        _window = Open(title);
        SDL_SetWindowMinimumSize(_window, LeastWidth, LeastHeight);
        SDL_SetWindowAspectRatio(_window, NarrowestShape, 0);
        SDL_ShowWindow(_window);
        NoteDisplay();
        NoteSize();
        Paint(ground);
    }

    /// <summary>Pictures a second that the display shows; 0 if it doesn't say.</summary>
    public float RefreshRate { get; private set; }

    /// <summary>Minimised, or covered so that nothing of it can be seen.</summary>
    public bool IsHidden =>
        (SDL_GetWindowFlags(_window) & (SDL_WindowFlags.SDL_WINDOW_MINIMIZED | SDL_WindowFlags.SDL_WINDOW_OCCLUDED)) != 0;

    /// <summary>Tells something in a small window of its own, where the game can't.</summary>
    public static void Say(string title, string message) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, title, message, null);

    /// <summary>Waits more exactly than a thread's own sleep.</summary>
    public static void Wait(double seconds) => SDL_DelayNS((ulong)(seconds * 1e9));

    /// <summary>Waits until something happens to the window, but no longer than so many seconds.</summary>
    public static void WaitForEvent(double seconds) => SDL_WaitEventTimeout(null, (int)(seconds * 1000));

    /// <summary>Hands everything that has happened to the scene and the loop.</summary>
    public void TakeEvents()
    {
        if (_isCalled)
            ComeForward();
        WindowInput.HeedTyping(_window);
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Take(e);
    }

    /// <summary>Shows the scene, if anything in it has changed.</summary>
    public void Draw()
    {
        // Frames that come faster than the display shows them needn't all be drawn.
        if (FrameRate.IsUnlimited && Clock.RealTime - _lastDrawn < FrameRate.FrameTime(RefreshRate))
            return;
        _surface ??= OpenSurface();
        if (_surface == null || !Renderer.Draw(_surface))
            return;
        Show(_surface.Changes);
        _lastDrawn = Clock.RealTime;
    }

    /// <summary>Gives the window its picture in the desktop's lists.</summary>
    public void SetIcon(Sprite sprite)
    {
        using var picture = PictureMaker.Of(sprite, IconSize);
        var icon = SDL_CreateSurfaceFrom(
            picture.Width, picture.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ARGB8888, (nint)picture.Pixels, picture.Stride * sizeof(uint));
        SDL_SetWindowIcon(_window, icon);
        SDL_DestroySurface(icon);
    }

    /// <summary>Shows the window above all others at the next frame. May be called from any thread.</summary>
    public void Call() => _isCalled = true;

    /// <summary>Takes the window off the screen, while the program still has something to finish.</summary>
    public void Close()
    {
        WindowMemory.Keep(_window);
        SDL_HideWindow(_window);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
        Browser.Opener = Clipboard.Writer = null;
        Array.ForEach(_signals, signal => signal.Dispose());
    }

    /// <summary>Hands over those parts of the picture that are new.</summary>
    private void Show(Changes changes)
    {
        Span<SDL_Rect> areas = stackalloc SDL_Rect[changes.Areas.Count];
        for (var i = 0; i < areas.Length; i++)
        {
            var area = changes.Areas[i];
            areas[i] = new SDL_Rect { x = area.Left, y = area.Top, w = area.Width, h = area.Height };
        }
        fixed (SDL_Rect* first = areas)
        {
            if (!SDL_UpdateWindowSurfaceRects(_window, first, areas.Length))
                ForgetSurface();
        }
    }

    private void Paint(Color32 color)
    {
        var surface = SDL_GetWindowSurface(_window);
        if (surface == null)
            return;
        SDL_FillSurfaceRect(surface, null, SDL_MapSurfaceRGB(surface, color.R, color.G, color.B));
        SDL_UpdateWindowSurface(_window);
    }

    private static void StartVideo()
    {
        // The screen sleeps when the system says so, also while the game is left open.
        SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1"u8);
        // Else a called window only blinks in the taskbar of Windows.
        SDL_SetHint(SDL_HINT_FORCE_RAISEWINDOW, "1"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Log.Info($"There is no display ({SDL_GetError()}), so the game runs off-screen.");
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
                throw new InvalidOperationException($"Cannot open a window: {SDL_GetError()}");
        }
        // Where plain memory will do, the usual way through the graphics driver costs many times as much.
        if (SDL_GetCurrentVideoDriver() is "x11" or "windows" or "offscreen")
            SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
    }

    private static SDL_Window* Open(string title)
    {
        var place = WindowMemory.Recall();
        var window = SDL_CreateWindow(title, place.Width, place.Height,
            SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (window == null)
            throw new InvalidOperationException($"Cannot open a window: {SDL_GetError()}");
        SDL_SetWindowPosition(window, place.X, place.Y);
        return window;
    }

    private void Take(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                NoteSize();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_DISPLAY_CHANGED:
                NoteDisplay();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED:
                ForgetSurface();
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                Log.Info("The window is closed.");
                Ending.Request();
                break;
            default:
                WindowInput.Take(_window, e);
                break;
        }
    }

    private void NoteDisplay()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(_window));
        RefreshRate = mode == null ? 0 : mode->refresh_rate;
    }

    private void NoteSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        Display.SetPixelSize(width, height);
        ForgetSurface();
    }

    /// <summary>The next picture is drawn and shown as a whole.</summary>
    private void ForgetSurface()
    {
        _surface?.Dispose();
        _surface = null;
        Redraw.Request();
    }

    private WindowSurface? OpenSurface()
    {
        var surface = SDL_GetWindowSurface(_window);
        return surface == null ? null : new WindowSurface(surface->pixels, surface->w, surface->h, surface->pitch);
    }

    private void ComeForward()
    {
        _isCalled = false;
        SDL_RestoreWindow(_window);
        SDL_RaiseWindow(_window);
    }
}
