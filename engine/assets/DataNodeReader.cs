using System.Xml;

namespace Moonforge.Engine.Assets;

/// <summary>Reads the elements of a data file.</summary>
internal static class DataNodeReader
{
    /// <summary>In one value. No sentence is that long, and a million words would take hours.</summary>
    private const int MostLetters = 10_000;

    private static readonly XmlReaderSettings s_settings = new()
    {
        IgnoreComments = true,
        IgnoreWhitespace = true,
        IgnoreProcessingInstructions = true,
    };

    /// <summary>The top element; throws a <see cref="FileException"/> for a file that is no sound XML.</summary>
    public static DataNode Read(TextReader text, string file)
    {
        using var xml = XmlReader.Create(new DataXmlReader(text), s_settings);
        try
        {
            xml.MoveToContent();
            var top = ReadElement(xml, file);
            // What comes behind the top element is an error too.
            while (xml.Read()) { }
            return top;
        }
        catch (XmlException failure)
        {
            throw new FileException(new FilePlace(file, failure.LineNumber), failure.Message);
        }
    }

    private static DataNode ReadElement(XmlReader xml, string file)
    {
        var node = new DataNode(xml.Name, Place());
        var isEmpty = xml.IsEmptyElement;
        while (xml.MoveToNextAttribute())
        {
            if (xml.Value.Length > MostLetters)
                throw new FileException(Place(), $"{xml.Name} has more than {MostLetters} letters.");
            node.Attributes.Add(new DataAttribute(xml.Name, xml.Value, Place()));
        }
        if (isEmpty)
            return node;
        while (xml.Read() && xml.NodeType != XmlNodeType.EndElement)
        {
            if (xml.NodeType != XmlNodeType.Element)
                throw new FileException(Place(), $"Text has no place here: {xml.Value.Trim()}");
            node.Children.Add(ReadElement(xml, file));
        }
        return node;

        FilePlace Place() => new(file, ((IXmlLineInfo)xml).LineNumber);
    }
}
