using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Engine.Window;

/// <summary>Passes on to the scene what the player does with mouse and keys, in order.</summary>
internal static unsafe class WindowInput
{
    /// <summary>Lets the system compose letters, but only while somebody wants them.</summary>
    public static void HeedTyping(SDL_Window* window)
    {
        var isWanted = Keyboard.Taker is ITextTaker;
        if (isWanted == SDL_TextInputActive(window))
            return;
        if (isWanted)
            SDL_StartTextInput(window);
        else
            SDL_StopTextInput(window);
    }

    public static void Take(SDL_Window* window, SDL_Event e)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                InputQueue.PointerMove(PlaceOf(window, e.motion.x, e.motion.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.PointerDown(PlaceOf(window, e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                InputQueue.PointerUp(PlaceOf(window, e.button.x, e.button.y));
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                InputQueue.PointerLost();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                InputQueue.Wheel(PlaceOf(window, e.wheel.mouse_x, e.wheel.mouse_y), new Vector2(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                InputQueue.Text(e.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when Keyboard.Taker is ITextTaker && IsPaste(e.key):
                InputQueue.Text(SDL_GetClipboardText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !e.key.repeat || Keyboard.Taker is ITextTaker:
                InputQueue.KeyDown(KeyOf(e.key.key));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                InputQueue.KeyUp(KeyOf(e.key.key));
                break;
        }
    }

    private static bool IsPaste(SDL_KeyboardEvent key) =>
        key.key == SDL_Keycode.SDLK_V && (key.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0;

    private static Key KeyOf(SDL_Keycode key) => key switch
    {
        SDL_Keycode.SDLK_ESCAPE or SDL_Keycode.SDLK_AC_BACK => Key.Escape,
        SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Key.Enter,
        SDL_Keycode.SDLK_BACKSPACE => Key.Backspace,
        SDL_Keycode.SDLK_DELETE => Key.Delete,
        SDL_Keycode.SDLK_LEFT => Key.Left,
        SDL_Keycode.SDLK_RIGHT => Key.Right,
        SDL_Keycode.SDLK_HOME => Key.Home,
        SDL_Keycode.SDLK_END => Key.End,
        _ => Key.Other,
    };

    /// <summary>
    /// From the window's own units, from the upper left, to pixels from the lower left corner. It is a pixel's middle, or the
    /// topmost row would lie on the window's edge, where nothing is hit.
    /// </summary>
    private static Vector2 PlaceOf(SDL_Window* window, float x, float y)
    {
        var density = SDL_GetWindowPixelDensity(window);
        return new Vector2(x * density + 0.5f, Display.PixelSize.Y - y * density - 0.5f);
    }
}
