namespace Moonforge.Ads;

/// <summary>The place of the trader.</summary>
public sealed class AdHocTradeGameboardLocator : BaseOfferLocator<AdHocTradeOfferConfig>;
