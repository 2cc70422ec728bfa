using System.Globalization;
using Moonforge.Core;

namespace Moonforge.Purchases;

/// <summary>A product of the publisher's web store. The fields are called as in its records.</summary>
public sealed class PivoraProduct
{
    public string? name;
    public string? game_title;
    public string? description;
    public int id;
    public int game_id;

    /// <summary>By this the store names what a player has bought.</summary>
    public string? identifier;

    public string? image_url;

    /// <summary>In the publisher's own currency.</summary>
    public int price;

    public List<string>? tags;

    public OrderedDictionary<string, string?> ToDictionary() => new()
    {
        ["identifier"] = identifier,
        ["description"] = description,
        ["name"] = name,
        ["game_title"] = game_title,
        ["id"] = id.ToString(CultureInfo.InvariantCulture),
        ["game_id"] = game_id.ToString(CultureInfo.InvariantCulture),
        ["image_url"] = image_url,
        ["price"] = price.ToString(CultureInfo.InvariantCulture),
        ["tags"] = JsonUtil.SerializeObject(tags),
    };
}
