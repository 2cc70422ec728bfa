using Moonforge.Core;

namespace Moonforge.LiveOps;

/// <summary>What stands in the town's paper.</summary>
public class GameNewsConfig
{
    /// <summary>Where players talk to each other; without one, the paper doesn't mention it.</summary>
    public string? forumLink;

    /// <summary>The newest one comes last.</summary>
    [TextKey("GameNewsTitle_")]
    [TextKey("GameNewsDesc_")]
    public List<string>? articles;
}
