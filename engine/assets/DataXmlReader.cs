using System.Xml;

namespace Moonforge.Engine.Assets;

/// <summary>
/// Reads XML that may come from anywhere. It fetches nothing else, and too many levels are an error: whoever walks
/// through them calls itself for each.
/// </summary>
internal sealed class DataXmlReader : XmlTextReader
{
    public const int MostLevels = 100;

    public DataXmlReader(string path)
        : base(File.OpenRead(path)) => Protect();

    public DataXmlReader(TextReader text)
        : base(text) => Protect();

    public override bool Read()
    {
        var isRead = base.Read();
        if (NodeType == XmlNodeType.Element && Depth >= MostLevels)
            throw new XmlException($"There are more than {MostLevels} levels.", null, LineNumber, LinePosition);
        return isRead;
    }

    private void Protect()
    {
        DtdProcessing = DtdProcessing.Prohibit;
        XmlResolver = null;
        Normalization = true;
    }
}
