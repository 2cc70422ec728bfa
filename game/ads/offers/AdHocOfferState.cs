namespace Moonforge.Ads;

/// <summary>Whether the player can have an offer now. The numbers stand in settings.</summary>
public enum AdHocOfferState
{
    Inactive = 0,
    Active = 2,
}
