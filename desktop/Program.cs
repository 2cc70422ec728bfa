using System.Globalization;
using Moonforge.Desktop;
using Moonforge.Engine.Audio;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Templates;
using Moonforge.Engine.Values;
using Moonforge.Engine.Window;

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
using var window = new GameWindow("Moonforge");
using var audio = new AudioDevice();
instance.Called += window.Call;
BuildScene();
Log.Info("The scene stands.");
MainLoop.Run(window);
Log.Info("The end.");

static void BuildScene()
{
    if (TemplateLibrary.Find("Main")?.Copy() != null)
        return;
    var night = new SceneObject("Canvas");
    night.AddComponent<Canvas>().FillsDisplay = true;
    night.AddComponent<Image>().Color = new Color(0.078f, 0.09f, 0.169f);
}
