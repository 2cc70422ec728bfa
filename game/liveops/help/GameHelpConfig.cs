using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>The handbook's pages, from the first on.</summary>
public class GameHelpConfig
{
    [TextKey("GameHelpTitle_")]
    [TextKey("GameHelpHint_")]
    [TextKey("GameHelpDesc_")]
    [SpriteKey("GameHelpIcon_")]
    public List<string>? pages;
}
