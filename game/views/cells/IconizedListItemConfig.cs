using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.LiveOps;

namespace Moonforge.Views;

/// <summary>A row of an iconized list, as settings describe it.</summary>
public class IconizedListItemConfig
{
    /// <summary>Each event has an icon and texts of its own.</summary>
    public bool appendEventTemplateName;

    [SpriteKey]
    public string? iconKey;

    /// <summary>The name of a sprite, for an icon without a key.</summary>
    public string? iconName;

    [TextKey]
    public string? nameKey;

    [TextKey]
    public string? descriptionKey;

    /// <summary>Placeholders of the texts, with the text keys that fill them.</summary>
    public Dictionary<string, string>? replacementKeys;

    public string? GetEventSuffix() =>
        appendEventTemplateName && UserEventManager.instance.GetEligibleScheduleConfig()?.templateName is { Length: > 0 } name
            ? "_" + name
            : null;

    public Sprite? LoadIcon()
    {
        var name = string.IsNullOrEmpty(iconKey) ? iconName : SpriteManager.instance.GetSpriteName(iconKey + GetEventSuffix());
        return string.IsNullOrEmpty(name) ? null : SpriteManager.instance.LoadSprite(name);
    }

    public string LocalizeName() => LocalizationManager.instance.GetText(nameKey + GetEventSuffix(), GetReplacements());

    public bool HasDescription() =>
        !string.IsNullOrEmpty(descriptionKey) && LocalizationManager.instance.HasText(descriptionKey + GetEventSuffix());

    public string? LocalizeDescription() => string.IsNullOrEmpty(descriptionKey)
        ? null
        : LocalizationManager.instance.GetText(descriptionKey + GetEventSuffix(), GetReplacements());

    public Dictionary<string, string>? GetReplacements() => replacementKeys is { Count: > 0 }
        ? replacementKeys.ToDictionary(entry => entry.Key, entry => LocalizationManager.instance.GetText(entry.Value))
        : null;
}
