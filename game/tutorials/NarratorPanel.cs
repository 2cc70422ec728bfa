using Moonforge.Core;

namespace Moonforge.Tutorials;

/// <summary>Shows who speaks.</summary>
public class NarratorPanel : BaseBehaviour
{
    /// <summary>A character and its mood.</summary>
    public class Options
    {
        public string? narratorName;
        public string narratorState = NarratorStateName.NEUTRAL;
    }
}
