using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Moonforge.Engine.Drawing;

namespace Moonforge.Engine.Assets;

/// <summary>Takes a figure's picture apart at its named groups.</summary>
internal sealed class SvgParts
{
    private static readonly HashSet<string> s_definitions =
    [
        "defs", "style", "linearGradient", "radialGradient", "filter", "clipPath", "mask", "pattern", "symbol", "marker",
        "title", "desc", "metadata",
    ];

    private readonly string _name;
    private readonly string _path;
    private readonly XElement _root;
    private readonly SvgHeader _header;

    private SvgParts(string name, string path, XElement root)
    {
        _name = name;
        _path = path;
        _root = root;
        _header = SvgHeader.Read(attribute => root.Attribute(attribute)?.Value);
    }

    public static IReadOnlyList<SpritePart> Read(string name, string path)
    {
        using var reader = new DataXmlReader(path);
        var root = XDocument.Load(reader, LoadOptions.SetLineInfo).Root!;
        return new SvgParts(name, path, root).Split(root);
    }

    /// <summary>The whole picture with one of its parts in place of those beside it.</summary>
    public static XmlReader Show(string path, string name)
    {
        using var reader = new DataXmlReader(path);
        var root = XDocument.Load(reader).Root!;
        var part = root.Descendants().First(element => IsNamed(element) && element.Attribute("id")!.Value == name);
        foreach (var other in part.Parent!.Elements().Where(IsNamed))
            other.SetAttributeValue("display", other == part ? null : "none");
        return root.CreateReader();
    }

    /// <summary>Named groups become parts; what is drawn between two of them becomes a part without a name.</summary>
    private List<SpritePart> Split(XElement parent)
    {
        var parts = new List<SpritePart>();
        var between = new List<XElement>();
        foreach (var element in Drawn(parent))
        {
            if (!HoldsNames(element))
            {
                between.Add(element);
                continue;
            }
            Close();
            if (IsNamed(element))
                parts.Add(Part(element));
            else
                parts.AddRange(Split(element));
        }
        Close();
        return parts;

        void Close()
        {
            if (between.Count > 0)
                parts.Add(Part("", parent, [.. between], null, []));
            between.Clear();
        }
    }

    /// <summary>What a group draws before its first named group is its own picture; all else follows as parts.</summary>
    private SpritePart Part(XElement group)
    {
        var below = Split(group);
        var own = Drawn(group).TakeWhile(element => !HoldsNames(element)).ToList();
        if (own.Count > 0)
            below.RemoveAt(0);
        return Part(group.Attribute("id")!.Value, group, own, group.Attribute("data-pivot")?.Value, below) with
        {
            IsHidden = group.Attribute("display")?.Value == "none",
        };
    }

    private SpritePart Part(string name, XElement parent, List<XElement> own, string? pivot, List<SpritePart> below)
    {
        var sprite = own.Count == 0
            ? null
            : new Sprite($"{_name}/{name}", _header.Size, new Artwork(_path, () => Alone(parent, own).CreateReader()));
        return new SpritePart(name, sprite, pivot == null ? new Vector2(0.5f) : ToFraction(SvgHeader.Numbers(pivot)), below);
    }

    /// <summary>A point of the file, with y down, as fractions of the figure's rectangle.</summary>
    private Vector2 ToFraction(float[] point)
    {
        if (point.Length != 2)
            throw new FormatException("data-pivot needs two numbers.");
        var box = _header.ViewBox;
        return new Vector2((point[0] - box.X) / box.Width, 1 - (point[1] - box.Y) / box.Height);
    }

    /// <summary>The picture with nothing but some elements of one group, in their place.</summary>
    private XElement Alone(XElement parent, List<XElement> elements)
    {
        var content = elements.Select(element => new XElement(element)).ToList();
        for (var group = parent; group != _root; group = group.Parent!)
            content = [new XElement(group.Name, group.Attributes().Where(attribute => attribute.Name != "display"), content)];
        var definitions = _root.Descendants().Where(IsDefinition).Where(element => !IsDefinition(element.Parent!));
        return new XElement(_root.Name, _root.Attributes(), definitions, content);
    }

    private static IEnumerable<XElement> Drawn(XElement parent) => parent.Elements().Where(element => !IsDefinition(element));

    private static bool HoldsNames(XElement element) =>
        IsNamed(element) || (element.Name.LocalName == "g" && Drawn(element).Any(HoldsNames));

    private static bool IsNamed(XElement element) => element.Name.LocalName == "g" && element.Attribute("id") != null;

    private static bool IsDefinition(XElement element) => s_definitions.Contains(element.Name.LocalName);
}
