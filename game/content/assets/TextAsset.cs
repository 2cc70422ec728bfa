using System.Text;

namespace Moonforge.Content;

/// <summary>A text file that the game ships or downloads.</summary>
public sealed class TextAsset(string name, byte[] bytes)
{
    public string name { get; } = name;

    public byte[] bytes { get; } = bytes;

    public string text => Encoding.UTF8.GetString(bytes);
}
