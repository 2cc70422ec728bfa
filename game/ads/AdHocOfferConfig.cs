namespace Moonforge.Ads;

/// <summary>An offer that turns up on the board for a while.</summary>
public class AdHocOfferConfig
{
    public string? name;
}
