namespace Moonforge.Ads;

/// <summary>The place of the magic lantern.</summary>
public sealed class AdHocAdGameboardLocator : BaseOfferLocator<AdHocVideoOfferConfig>;
