using System.Xml;

namespace Moonforge.Engine.Assets;

/// <summary>Something in a data file that makes no sense, with the place where it stands.</summary>
internal sealed class FileException(FilePlace place, string message) : Exception($"{place}: {message}")
{
    /// <summary>Adds the place to whatever went wrong while a file was read.</summary>
    public static FileException From(Exception failure, string path) => failure as FileException
        ?? new FileException(new FilePlace(DataFolder.NameOf(path), (failure as XmlException)?.LineNumber ?? 0), failure.Message);
}
