using Moonforge.Engine.Templates;

namespace Moonforge.Core;

/// <summary>The one scene of the game.</summary>
public static class GameScene
{
    public const string TEMPLATE = "Main";

    /// <summary>Makes the scene as it stands in its template, the root manager with it.</summary>
    public static void Build()
    {
        var scene = TemplateLibrary.Find(TEMPLATE)!.Copy();
        scene.Name = nameof(GameManager);
    }
}
