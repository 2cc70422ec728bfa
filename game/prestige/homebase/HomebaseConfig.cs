using Moonforge.Rules;

namespace Moonforge.Prestige;

/// <summary>The yard: its places, and what can stand on them.</summary>
public class HomebaseConfig
{
    public List<IPrerequisite>? prereqs;

    public List<HomebaseSlotConfig>? slots;

    /// <summary>Where to get the game, for those who are shown a picture.</summary>
    public string? appStoreUrl;

    public string? googlePlayUrl;
}
