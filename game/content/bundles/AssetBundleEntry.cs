namespace Moonforge.Content;

/// <summary>A loaded package with the version that it has.</summary>
public sealed record AssetBundleEntry(string name, UInt128 hash, AssetBundle? bundle);
