using Moonforge.Core;
using Moonforge.Engine.Templates;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Something new: a picture, a thought, and perhaps the way there.</summary>
public class NewsMessageConfig
{
    public List<IPrerequisite>? prereqs;

    public string? messageID;

    [TextKey]
    public string? messageTitleKey;

    [TextKey]
    public string? messageBodyKey;

    /// <summary>The sprite's own name.</summary>
    public string? bannerAssetName;

    /// <summary>A category of the shop, "Inbox", or a screen.</summary>
    public string? deepLinkTarget;

    /// <summary>A page on the web, for a message that leads nowhere in the game.</summary>
    public string? externalLinkURL;

    [TextKey]
    public string? linkButtonTextKey;

    /// <summary>Seconds after a look at it from which on it is news again; below 1 as the settings say.</summary>
    public int timeToRepeatSeconds;

    /// <summary>What stands beside the road in place of a page at the start; a tap on it opens the page.</summary>
    [TemplateName]
    public string? nativeBannerPrefabName;

    public bool HasLink() => !string.IsNullOrEmpty(deepLinkTarget) || !string.IsNullOrEmpty(externalLinkURL);
}
