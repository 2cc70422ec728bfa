using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>Compares how many of an item the player has with a number. What is only lent doesn't count.</summary>
public class ItemCountPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<ItemConfig>]
    public string? name;

    public int count = ValidatableUtil.UNDEFINED_INT;

    public string? comparisonType = ComparisonType.GE;

    public override bool Check() => IsSet(name, nameof(name)) && IsSet(count, nameof(count))
        && ComparisonUtil.Compare(ItemManager.instance.GetItemCount(name!, includeSubscriptions: false), count, comparisonType);

    public bool TryValidate() => !Check() && SetCount(ValidatableUtil.GetValidValue(count, comparisonType));

    public bool TryInvalidate() => Check() && SetCount(ValidatableUtil.GetInvalidValue(count, comparisonType));

    public override Dictionary<string, string> GetLocalizationReplacements() => new()
    {
        ["item"] = LocalizationManager.instance.GetItemName(name ?? ""),
        ["count"] = StringUtil.FormatInt(count),
    };

    private bool SetCount(int value)
    {
        if (string.IsNullOrEmpty(name) || count == ValidatableUtil.UNDEFINED_INT || value == ValidatableUtil.UNDEFINED_INT)
            return false;
        ItemManager.instance.SetItemCount(name, value);
        return true;
    }
}
