using System.Globalization;
using System.Runtime.InteropServices;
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
NativeHeap.Share();
if (args.Contains("--downloads"))
    EnvironmentManager.startSettings["EnableAssetBundles"] = true;

try
{
    using var instance = SingleInstance.TryStart();
    if (instance != null)
    {
        Play(instance);
        return 0;
    }
    Console.WriteLine("Moonforge is already running.");
    if (!SingleInstance.CallOther())
        GameWindow.Say("Moonforge", "Moonforge is already running.");
    return 0;
}
catch (Exception failure)
{
    Console.Error.WriteLine(failure.Message);
    GameWindow.Say("Moonforge", $"Moonforge had to stop.\n{failure.Message}");
    return 1;
}

static void Play(SingleInstance instance)
{
    using var log = new LogFile();
    Log.Info($"Moonforge starts, on {RuntimeInformation.OSDescription} with .NET {Environment.Version}.");
    try
    {
        GameScene.Preload();
        using var window = new GameWindow("Moonforge", new Color32(0x14, 0x17, 0x2B, 0xFF));
        using var audio = new AudioDevice();
        instance.Called += window.Call;
        using var services = new LocalServices();
        GameScene.Build();
        if (!EnvironmentManager.instance.initialized)
            throw new InvalidDataException("environment.json can't be read.");
        services.EnterScene();
        window.SetIcon(SpriteLibrary.Get("Emblem"));
        MainLoop.Run(window);
        Log.Info("The end.");
    }
    catch (Exception failure) when (IsLogged(failure))
    {
        throw;
    }
}

// Asked before anything is closed, so that the services still write their report.
static bool IsLogged(Exception failure)
{
    Log.Exception(failure);
    return true;
}
