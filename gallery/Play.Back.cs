using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Services;
using Moonforge.Views;

namespace Moonforge.Gallery;

/// <summary>The way back to the board from wherever a script has led.</summary>
internal sealed partial class Play
{
    private const int MostTries = 30;

    public static bool IsAnythingOpen => ViewManager.instance is var views
        && (views.activeDialog != null || views.speech != null || views.activeScreen != null || views.loadingScreen
            || views.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance?.IsOpen() == true
            || SceneTree.FindActive<ServicePanel>() != null);

    /// <summary>Closes whatever is open, as players do: with the key for it, else by tapping on.</summary>
    public void GoBack()
    {
        for (var tries = 0; IsAnythingOpen; tries++)
        {
            if (tries == MostTries)
                throw new TimeoutException("There is no way back to the board.");
            // The first one may only leave a text field.
            if (tries % 3 < 2)
                Do("key Escape");
            else
                TapMiddle();
        }
    }

    private void TapMiddle()
    {
        var middle = Display.PixelSize / 2;
        InputQueue.PointerDown(middle);
        InputQueue.PointerUp(middle);
        Wait(0.5);
    }
}
