using System.Globalization;
using Halvix;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Window;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Core;

/// <summary>Gives the back key its meaning: close what is on top, or ask whether to quit.</summary>
public sealed class KeyboardShortcuts : BaseBehaviour
{
    public void OnEscapeKeyUp()
    {
        if (!GameManager.IsReady() || ViewManager.instance.isUIBlocked)
            return;
        var views = ViewManager.instance;
        if (views.activeDialog.Exists())
        {
            views.activeDialog.Close();
        }
        else if (views.GetGameboardPanel()?.bottomHUDPanel?.bottomPanelInstance is { } menu && menu.IsOpen())
        {
            menu.CloseIfOpen();
        }
        else if (views.activeScreen.Exists())
        {
            if (!views.activeScreen.TryGoBack())
                views.UnloadActiveScreen(null);
        }
        else if (views.speech is not { Object.ActiveInTree: true })
        {
            // Who speaks to the player isn't left in the middle of a word.
            ShowExitGameDialog();
        }
    }

    public void ShowExitGameDialog()
    {
        var texts = LocalizationManager.instance;
        DialogHelper.DisplayConfirmDialog(new ConfirmDialog.Options
        {
            titleText = texts.GetPrefixedText("ConfirmTitle_", "ExitGame"),
            messageText = texts.GetPrefixedText("ConfirmMessage_", "ExitGame"),
            acceptButtonText = texts.GetText("ExitGame_Leave"),
            acceptButtonBackgroundSprite = SpriteManager.instance.LoadSprite("ButtonRose"),
            acceptButtonCallback = Ending.Request,
            cancelButtonText = texts.GetText("ExitGame_Stay"),
            cancelButtonVisible = true,
        });
    }

    /// <summary>For developers: shows or hides how long frames take.</summary>
    public void ToggleFPSCounter()
    {
        var counter = GetComponent<FPSCounter>();
        if (counter == null)
            Object.AddComponent<FPSCounter>();
        else
            counter.DestroyNow();
        PlayerPrefsHelper.SetBool(FPSCounter.SETTING, counter == null, saveImmediately: true);
    }

    /// <summary>For developers: keeps a picture of the window in the player's folder.</summary>
    public void TakeScreenshot()
    {
        var name = $"screenshot_{Clock.UtcNow.ToLocalTime().ToString("yyMMdd_HHmmss", CultureInfo.InvariantCulture)}.png";
        File.WriteAllBytes(UserFolder.PathOf(name), PictureMaker.OfWindow().ToPng());
        Log.Warning($"Screenshot saved in: {UserFolder.Root}/{name}", this);
    }

    protected override void OnUpdate()
    {
        try
        {
            if (Keyboard.WentUp(Key.Escape))
                OnEscapeKeyUp();
        }
        catch (Exception failure)
        {
            Log.Warning($"Exception with KeyboardShortcuts. Usually not a big deal: {failure}", this);
        }
    }
}
