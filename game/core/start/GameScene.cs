using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Templates;
using Moonforge.Session;
using Moonforge.Views;

namespace Moonforge.Core;

/// <summary>The one scene of the game.</summary>
public static class GameScene
{
    public const string TEMPLATE = "Main";

    /// <summary>The picture around the game in a wide window.</summary>
    public const string SURROUNDINGS = "NightAround";

    /// <summary>In milliseconds. After that the game has started, and the player looks at the board.</summary>
    private const int LOOK_AROUND_TIME = 8000;

    private static readonly string[] LAYERS =
    [
        "Default", ViewManager.GAMEBOARD_CANVAS_SORTING, ViewManager.SCREEN_CANVAS_SORTING, ViewManager.DIALOG_CANVAS_SORTING,
    ];

    /// <summary>Gets ready on other threads, while the window opens: first what the first picture needs.</summary>
    public static void Preload()
    {
        LoadingTown.Preload();
        SpriteLibrary.Preload(["LoadingSky", "LoadingPlanet", "Emblem", SURROUNDINGS]);
        // The first of a run takes ten times as long as the others: the first save, and the first dialog.
        Task.Run(() => new UserModel().Clone());
        Task.Run(TemplateLibrary.LoadAll);
        SpriteLibrary.Preload(["Panel", "PanelHeader", "ButtonGreen", "ButtonGrey", "Close"]);
        Renderer.PreloadBlur();
        Task.Delay(LOOK_AROUND_TIME).ContinueWith(_ => PreloadFaces());
    }

    /// <summary>Makes the scene as it stands in its template, the root manager with it.</summary>
    public static void Build()
    {
        SortingLayers.Set(LAYERS);
        Surroundings.Sprite = SpriteLibrary.Find(SURROUNDINGS);
        var scene = TemplateLibrary.Find(TEMPLATE)?.Copy()
            ?? throw new InvalidDataException($"{TEMPLATE}.xml can't be read.");
        scene.Name = nameof(GameManager);
    }

    /// <summary>They take longest to read, and whoever looks for people sees all of them at once. One by one, so that nothing stutters.</summary>
    private static void PreloadFaces()
    {
        foreach (var face in SpriteLibrary.Names.Where(name => name.StartsWith("Worker", StringComparison.Ordinal)))
            SpriteLibrary.Preload([face]).Wait();
    }
}
