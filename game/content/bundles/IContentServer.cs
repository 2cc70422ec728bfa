using Moonforge.Session;

namespace Moonforge.Content;

/// <summary>Fetches packages of content. Each version of a package is fetched once and then kept on the device.</summary>
public interface IContentServer
{
    /// <summary>Whether the device has a version of a package. It goes by the file's name, from wherever it came.</summary>
    bool IsCached(string url, UInt128 hash);

    /// <param name="url">Where it is, unless the device has it.</param>
    /// <param name="hash">Its version.</param>
    /// <param name="isContentHash">The version is worked out from the package, and another package is refused.</param>
    BackendCall<AssetBundle> RequestBundle(string url, UInt128 hash, bool isContentHash);

    BackendCall<string> RequestText(string url);
}
