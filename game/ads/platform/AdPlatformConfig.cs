namespace Moonforge.Ads;

/// <summary>Films and offers are there when this file is. It says nothing more.</summary>
public class AdPlatformConfig;
