using Moonforge.Rules;

namespace Moonforge.Platform;

/// <summary>
/// When players are asked what they think of the game, and the pages where they can say it. "%%bundleId%%" in a link stands
/// for the game's own name.
/// </summary>
public class RatingsConfig
{
    /// <summary>Nothing else keeps the question from coming after every quest.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>Days played, in their order.</summary>
    public List<int>? promptingDays;

    public string? rateUrlAndroid;
    public string? rateUrlIOS;
    public string? rateUrlWeb;
    public string? feedbackUrlAndroid;
    public string? feedbackUrlIOS;
    public string? feedbackUrlWeb;
    public string? supportUrlAndroid;
    public string? supportUrlIOS;
    public string? supportUrlWeb;
}
