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

try
{
    using var instance = SingleInstance.TryStart();
    if (instance != null)
        Play(instance);
    else if (!SingleInstance.CallOther())
        Tell("Moonforge is already running.");
    return 0;
}
catch (Exception failure)
{
    Tell($"Moonforge had to stop.\n{failure.Message}");
    return 1;
}

static void Play(SingleInstance instance)
{
    using var log = new LogFile();
    try
    {
        GameScene.Preload();
        using var window = new GameWindow("Moonforge", new Color32(0x14, 0x17, 0x2B, 0xFF));
        using var audio = new AudioDevice();
        instance.Called += window.Call;
        using var services = new LocalServices();
        GameScene.Build();
        if (!EnvironmentManager.instance.initialized)
            throw new InvalidDataException("data/config/environment.json can't be read.");
        services.EnterScene();
        window.SetIcon(SpriteLibrary.Get("Emblem"));
        MainLoop.Run(window);
        Log.Info("The end.");
    }
    catch (Exception failure)
    {
        Log.Exception(failure);
        throw;
    }
}

static void Tell(string message)
{
    Console.WriteLine(message);
    GameWindow.Say("Moonforge", message);
}
