using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Logging;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Engine.Window;

/// <summary>
/// The program's window: passes on what the player does, in order, and shows the scene's picture. Without a display it
/// works all the same, off-screen.
/// </summary>
public sealed unsafe class GameWindow : IDisposable
{
    private const int FirstWidth = 540;
    private const int FirstHeight = 960;

    private readonly SDL_Window* _window;
    private WindowSurface? _surface;

    public GameWindow(string title)
    {
        // By default the picture takes a way through OpenGL that costs many times as much.
        SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0"u8);
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
        {
            Log.Info($"No display ({SDL_GetError()}); running off-screen.");
            SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
            if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
                throw new InvalidOperationException($"Cannot open a window: {SDL_GetError()}");
        }
        _window = SDL_CreateWindow(title, FirstWidth, FirstHeight, SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
        if (_window == null)
            throw new InvalidOperationException($"Cannot open a window: {SDL_GetError()}");
        NoteSize();
    }

    /// <summary>Hands everything that has happened to the scene and the loop.</summary>
    public void TakeEvents()
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Take(e);
    }

    /// <summary>Shows the scene, if anything in it has changed.</summary>
    public void Draw()
    {
        _surface ??= OpenSurface();
        if (_surface != null && Renderer.Draw(_surface))
            SDL_UpdateWindowSurface(_window);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    private WindowSurface? OpenSurface()
    {
        var surface = SDL_GetWindowSurface(_window);
        return surface == null ? null : new WindowSurface(surface->pixels, surface->w, surface->h, surface->pitch);
    }

    private void Take(SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                InputQueue.PointerMove(PlaceOf(e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.PointerDown(PlaceOf(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.PointerUp(PlaceOf(e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Wheel(PlaceOf(e.wheel.mouse_x, e.wheel.mouse_y), new Vector2(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !e.key.repeat:
                InputQueue.KeyDown(KeyOf(e.key.key));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                InputQueue.KeyUp(KeyOf(e.key.key));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                NoteSize();
                break;
            case SDL_EventType.SDL_EVENT_QUIT:
                Ending.Request();
                break;
        }
    }

    private static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_MENU or SDL_Keycode.SDLK_APPLICATION => Key.Menu,
        _ => Key.Other,
    };

    /// <summary>From the window's own coordinates to pixels from the lower left corner.</summary>
    private Vector2 PlaceOf(float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        return new Vector2(x * density, Display.PixelSize.Y - y * density);
    }

    private void NoteSize()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        Display.SetPixelSize(width, height);
        _surface?.Dispose();
        _surface = null;
    }
}
