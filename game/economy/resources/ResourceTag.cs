namespace Moonforge.Economy;

/// <summary>Switches in a resource's record.</summary>
public static class ResourceTag
{
    /// <summary>What was bought counts apart from what was earned.</summary>
    public const string TRACK_BOUGHT = "TrackBought";

    public const string TRACK_SPEND = "TrackSpend";

    /// <summary>Texts show the icon in place of the name.</summary>
    public const string ICONIZED_NAME = "IconizedName";

    /// <summary>Texts and icons follow the current event.</summary>
    public const string EVENT = "Event";
}
