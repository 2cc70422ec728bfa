using Moonforge.Engine.Assets;
using Moonforge.Engine.Logging;
using SDL;
using static SDL.SDL3;

namespace Moonforge.Engine.Window;

/// <summary>Lets the window open where the player last had it.</summary>
internal static unsafe class WindowMemory
{
    private static string FilePath => UserFolder.PathOf("window.txt");

    /// <summary>The last place if it is still in sight, else one that suits the display.</summary>
    public static WindowPlace Recall() => WindowPlace.Read(FilePath) is { } last && IsUsable(last)
        ? last
        : WindowPlace.FirstIn(FreeArea(SDL_GetPrimaryDisplay()));

    public static void Keep(SDL_Window* window)
    {
        if ((SDL_GetWindowFlags(window) & (SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) != 0)
            return;
        int x, y, width, height;
        if (!SDL_GetWindowPosition(window, &x, &y) || !SDL_GetWindowSize(window, &width, &height))
            return;
        try
        {
            new WindowPlace(x, y, width, height).Write(FilePath);
        }
        catch (Exception failure)
        {
            // The game still has to save.
            Log.Exception(failure);
        }
    }

    private static bool IsUsable(WindowPlace place)
    {
        // Off-screen there is room for any window.
        if (SDL_GetCurrentVideoDriver() == "offscreen")
            return true;
        using var displays = SDL_GetDisplays();
        for (var i = 0; i < displays?.Count; i++)
        {
            if (place.IsUsableIn(FreeArea(displays[i])))
                return true;
        }
        return false;
    }

    private static WindowPlace FreeArea(SDL_DisplayID display)
    {
        SDL_Rect area;
        return SDL_GetDisplayUsableBounds(display, &area) ? new WindowPlace(area.x, area.y, area.w, area.h) : new WindowPlace(0, 0, 1920, 1080);
    }
}
