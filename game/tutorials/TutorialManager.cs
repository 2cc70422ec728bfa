using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>Teaches the player, one thing at a time.</summary>
public sealed class TutorialManager : BaseManager<TutorialManager>
{
    /// <summary>Starts the first of the first-time tutorials that may start.</summary>
    public void TryTriggerFTUE() { }
}
