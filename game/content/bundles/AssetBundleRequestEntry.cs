using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>The download of a package.</summary>
public sealed class AssetBundleRequestEntry(string name, string url, UInt128 hash)
{
    public string name { get; } = name;

    public string url { get; } = url;

    public UInt128 hash { get; } = hash;

    /// <summary>None before it is sent, and while it waits for another try.</summary>
    public BackendCall<AssetBundle>? request { get; set; }

    public int failures { get; set; }

    public double nextTryTime { get; set; }
}
