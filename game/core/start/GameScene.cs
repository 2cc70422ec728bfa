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

    private static readonly string[] LAYERS =
    [
        "Default", ViewManager.GAMEBOARD_CANVAS_SORTING, ViewManager.SCREEN_CANVAS_SORTING, ViewManager.DIALOG_CANVAS_SORTING,
    ];

    /// <summary>Reads what the first picture needs, on other threads, while the window opens.</summary>
    public static void Preload()
    {
        LoadingTown.Preload();
        SpriteLibrary.Preload(["LoadingSky", "LoadingPlanet", "Emblem"]);
        // The first save of a run takes ten times as long as the others.
        Task.Run(() => new UserModel().Clone());
    }

    /// <summary>Makes the scene as it stands in its template, the root manager with it.</summary>
    public static void Build()
    {
        SortingLayers.Set(LAYERS);
        var scene = TemplateLibrary.Find(TEMPLATE)!.Copy();
        scene.Name = nameof(GameManager);
    }
}
