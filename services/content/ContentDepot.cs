using System.IO.Compression;
using System.Security.Cryptography;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;

namespace Moonforge.Services;

/// <summary>
/// The server that content comes from. A folder of files is a package, packed when somebody asks for it; beside the packages of
/// a version lies their manifest.
/// </summary>
internal static class ContentDepot
{
    private const string PackageEnding = ".zip";

    public static byte[] Fetch(string url)
    {
        var path = DataFolder.Resolve(url) ?? throw new IOException($"{url} leads out of the depot.");
        if (File.Exists(path))
            return File.ReadAllBytes(path);
        if (Directory.Exists(path))
            return Pack(Directory.GetFiles(path).Order(StringComparer.Ordinal).Select(file => (Path.GetFileName(file), File.ReadAllBytes(file))));
        var version = Path.GetDirectoryName(path)!;
        return path == Path.Combine(version, Path.GetFileName(version) + PackageEnding) && Directory.Exists(version)
            ? Pack([(AssetBundleManifest.ASSET_NAME + ".json", MakeManifest(url, version))])
            : throw new IOException($"There is no {url}.");
    }

    /// <summary>The version of a package.</summary>
    public static UInt128 HashOf(byte[] package) => System.Buffers.Binary.BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(package));

    private static byte[] MakeManifest(string url, string version)
    {
        var manifest = new AssetBundleManifest();
        foreach (var name in Directory.GetDirectories(version).Select(folder => Path.GetFileName(folder)).Order(StringComparer.Ordinal))
        {
            var package = Fetch($"{url[..url.LastIndexOf('/')]}/{name}");
            manifest.bundles[name] = new() { hash = HashOf(package).ToString("X32") };
        }
        return System.Text.Encoding.UTF8.GetBytes(JsonUtil.SerializeObject(manifest));
    }

    /// <summary>The same files always make the same package.</summary>
    private static byte[] Pack(IEnumerable<(string Name, byte[] Content)> files)
    {
        using var package = new MemoryStream();
        using (var archive = new ZipArchive(package, ZipArchiveMode.Create))
        {
            foreach (var (name, content) in files)
            {
                var entry = archive.CreateEntry(name, CompressionLevel.NoCompression);
                entry.LastWriteTime = new DateTime(2000, 1, 1);
                using var stream = entry.Open();
                stream.Write(content);
            }
        }
        return package.ToArray();
    }
}
