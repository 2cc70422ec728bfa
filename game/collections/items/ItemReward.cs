using System.Diagnostics.CodeAnalysis;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>So many of an item.</summary>
public class ItemReward : BaseReward, ICombinableReward, ILimitedReward, IValidatable, IGachaBoxReward
{
    [NameOf<ItemConfig>]
    public string? name;

    public int count = 1;

    private static ItemManager items => ItemManager.instance;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        if (!IsSet(!string.IsNullOrEmpty(name), nameof(name)) || !IsSet(count > 0, nameof(count)))
            return;
        items.AddItem(name!, (int)Math.Min((long)applicationCount * count, int.MaxValue), dooberOriginTransform);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    /// <summary>Larger counts come first.</summary>
    public override int CompareTo(object? obj) => obj is ItemReward other ? other.count.CompareTo(count) : 0;

    public override Sprite? GetIcon() => SpriteManager.instance.LoadPrefixedSprite("ItemIcon_", name);

    public override string LocalizeAmount(int applicationCount) => StringUtil.FormatInt(applicationCount * count);

    public override string LocalizeName() => LocalizationManager.instance.GetItemName(name ?? "");

    public override Dictionary<string, string> GetLocalizationReplacements(int applicationCount) => new()
    {
        ["item"] = LocalizeName(),
        ["amount"] = LocalizeAmount(applicationCount),
    };

    public override string Summarize() => $"+{count} {name}";

    public string GetCombinableKey() => $"{GetType().Name}_{name}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is ItemReward other && other.name == name
            ? new ItemReward { name = name, count = count + other.count }
            : null;
        return combinedReward != null;
    }

    public int GetLimit() => GetCap() is > 0 and var cap ? cap : int.MaxValue;

    public int GetCurrentCount() => string.IsNullOrEmpty(name) ? 0 : items.GetItemCount(name, includeSubscriptions: false);

    public bool IsWithinLimit(int applicationCount) =>
        GetCap() is not (> 0 and var cap) || cap >= GetCurrentCount() + (long)applicationCount * count;

    /// <summary>Makes room for exactly one more.</summary>
    public bool TryValidate()
    {
        if (GetCap() is not (> 0 and var cap) || IsWithinLimit(1))
            return false;
        items.SetItemCount(name!, cap - count);
        return true;
    }

    public bool TryInvalidate()
    {
        if (GetCap() is not (> 0 and var cap))
            return false;
        items.SetItemCount(name!, cap);
        return true;
    }

    public string GetIdentifier() => $"{GetType().Name}_{name}_{count}";

    private int GetCap() => string.IsNullOrEmpty(name) ? 0 : items.GetItemLimit(name);
}
