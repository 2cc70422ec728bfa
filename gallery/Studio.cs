using Moonforge.Core;
using Moonforge.Engine;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Gallery;

/// <summary>An empty scene on the game's night blue, and the folder that the pictures go to.</summary>
internal static class Studio
{
    private static readonly Color s_night = new(0.078f, 0.09f, 0.169f);
    private static readonly ManualTimeSource s_time = new();
    private static readonly List<Task> s_saving = [];

    public static string Folder { get; set; } = "out";

    /// <summary>The window's size, when the command line gives one.</summary>
    public static (int Width, int Height)? Size { get; set; }

    /// <summary>Starts an empty scene and gives the canvas to put things on.</summary>
    public static SceneObject OpenScene()
    {
        Clock.Source = s_time;
        FrameLoop.Reset();
        var (width, height) = Size ?? (1080, 1920);
        Display.SetPixelSize(width, height);
        Surroundings.Sprite = SpriteLibrary.Find(GameScene.SURROUNDINGS);
        return AddCanvas();
    }

    /// <summary>Adds a canvas to whatever scene there is.</summary>
    public static SceneObject AddCanvas()
    {
        var canvas = new SceneObject("Canvas");
        canvas.AddComponent<Canvas>().FillsDisplay = true;
        canvas.AddComponent<Image>().Color = s_night;
        return canvas;
    }

    public static void RunFrames(int count, double seconds = 1.0 / 60)
    {
        for (var i = 0; i < count; i++)
        {
            s_time.Advance(seconds);
            FrameLoop.RunFrame();
        }
    }

    /// <summary>Writes a picture; encoding takes long, so it goes on aside.</summary>
    public static void Save(RenderTexture picture, string name)
    {
        Directory.CreateDirectory(Folder);
        var path = Path.Combine(Folder, name + ".png");
        s_saving.Add(Task.Run(() =>
        {
            File.WriteAllBytes(path, picture.ToPng());
            Console.WriteLine(path);
        }));
    }

    public static void Finish() => Task.WaitAll(s_saving);
}
