using System.Globalization;
using Moonforge.Core;
using Moonforge.Desktop;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Values;
using Moonforge.Engine.Window;
using Moonforge.Services;

// The program: opens the window and the audio device, wires the services and starts the scene.
CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;

using var instance = SingleInstance.TryStart();
if (instance == null)
{
    Console.WriteLine("Moonforge is already running.");
    if (!SingleInstance.CallOther())
        GameWindow.Say("Moonforge is already running.");
    return;
}

using var log = new LogFile();
GameScene.Preload();
using var window = new GameWindow("Moonforge", new Color32(0x14, 0x17, 0x2B, 0xFF));
using var audio = new AudioDevice();
instance.Called += window.Call;
using var services = new LocalServices();
GameScene.Build();
services.EnterScene();
window.SetIcon(SpriteLibrary.Get("Emblem"));
MainLoop.Run(window);
Log.Info("The end.");
