using System.Globalization;
using Moonforge.Core;
using Moonforge.Desktop;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Logging;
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
using var window = new GameWindow("Moonforge");
using var audio = new AudioDevice();
instance.Called += window.Call;
using var services = new LocalServices();
GameScene.Build();
services.EnterScene();
MainLoop.Run(window);
Log.Info("The end.");
