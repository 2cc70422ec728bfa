using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Drawing;

namespace Moonforge.Tutorials;

/// <summary>Shows who speaks.</summary>
public class NarratorPanel : BaseBehaviour
{
    public Image? portrait;

    public void Populate(Options options) => SetSprite(
        portrait, SpriteManager.instance.LoadPrefixedSprite("Narrator_", $"{options.narratorName}_{options.narratorState}"));

    /// <summary>A character and its mood.</summary>
    public class Options
    {
        public string? narratorName;
        public string narratorState = NarratorStateName.NEUTRAL;
    }
}
