using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Moonforge.Content;
using Moonforge.Engine.Assets;
using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>
/// Fetches packages from the depot and keeps them in the player's folder, unpacked. One is there as a whole or not at all, also
/// when the program is killed.
/// </summary>
public sealed class LocalContent : IContentServer
{
    /// <summary>Bytes that a package may have once it is unpacked.</summary>
    private const long LargestPackage = 200_000_000;

    private readonly AnswerQueue _answers = new();

    private static string Folder => UserFolder.PathOf("content");

    /// <summary>Lets fetching fail: asked with the address. What the device has can be had all the same.</summary>
    public Predicate<string>? Fails { get; set; }

    public bool InBackground { get => _answers.InBackground; set => _answers.InBackground = value; }

    /// <summary>To be called once a frame.</summary>
    public void DeliverAnswers() => _answers.DeliverAnswers();

    public bool IsCached(string url, UInt128 hash) => Directory.Exists(PlaceOf(url, hash));

    public BackendCall<AssetBundle> RequestBundle(string url, UInt128 hash, bool isContentHash)
    {
        var fails = Fails?.Invoke(url) == true;
        return _answers.Ask<AssetBundle>(report =>
        {
            var place = PlaceOf(url, hash);
            if (!Directory.Exists(place))
                Unpack(Fetch(url, fails, isContentHash ? hash : null), place, report);
            return new UnpackedBundle(place);
        });
    }

    public BackendCall<string> RequestText(string url)
    {
        var fails = Fails?.Invoke(url) == true;
        return _answers.Ask(() => Encoding.UTF8.GetString(Fetch(url, fails, null)));
    }

    private static byte[] Fetch(string url, bool fails, UInt128? hash)
    {
        var bytes = fails ? throw new IOException("The depot doesn't answer.") : ContentDepot.Fetch(url);
        return hash == null || ContentDepot.HashOf(bytes) == hash ? bytes : throw new InvalidDataException("It isn't what the manifest says.");
    }

    /// <summary>Whatever a package is called, its place is inside the folder.</summary>
    private static string PlaceOf(string url, UInt128 hash)
    {
        var key = Encoding.UTF8.GetBytes($"{url[(url.LastIndexOf('/') + 1)..]} {hash}");
        return Path.Combine(Folder, Convert.ToHexString(SHA256.HashData(key))[..32]);
    }

    /// <summary>The depot is near, so this is what takes time.</summary>
    private static void Unpack(byte[] package, string place, Action<float> report)
    {
        var unfinished = place + ".part";
        if (Directory.Exists(unfinished))
            Directory.Delete(unfinished, recursive: true);
        Directory.CreateDirectory(unfinished);
        using var stream = new MemoryStream(package);
        using var archive = new ZipArchive(stream);
        var room = LargestPackage;
        foreach (var entry in archive.Entries)
        {
            // Flat, so that no name leads anywhere.
            using var file = File.Create(Path.Combine(unfinished, Path.GetFileName(entry.FullName)));
            using var content = entry.Open();
            room = Copy(content, file, room, () => report((float)stream.Position / stream.Length));
        }
        Directory.Move(unfinished, place);
    }

    /// <summary>Gives the room that is left. What an archive says of its sizes may be wrong.</summary>
    private static long Copy(Stream from, Stream to, long room, Action onCopied)
    {
        var buffer = new byte[81_920];
        while (from.Read(buffer) is > 0 and var count)
        {
            room -= count;
            if (room < 0)
                throw new InvalidDataException("The package is too large.");
            to.Write(buffer, 0, count);
            onCopied();
        }
        return room;
    }
}
