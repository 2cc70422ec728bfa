using System.Globalization;

namespace Moonforge.Content;

/// <summary>The packages that a version of the content consists of.</summary>
public class AssetBundleManifest
{
    /// <summary>The file's name in the package that brings it.</summary>
    public const string ASSET_NAME = "manifest";

    public OrderedDictionary<string, Entry> bundles = [];

    public UInt128 GetHash(string bundleName) =>
        UInt128.TryParse(bundles[bundleName].hash, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var hash) ? hash : 0;

    public class Entry
    {
        /// <summary>Of its content: 32 hexadecimal digits.</summary>
        public string hash = "";

        /// <summary>Packages that this one can't be without, and those that they need.</summary>
        public List<string>? dependencies;
    }
}
