using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Rules;

namespace Moonforge.Shop;

/// <summary>Something that the shop offers.</summary>
[RecordFamily]
public interface IShopItemConfig : ICellData
{
    string? GetName();

    string? GetCategory();

    List<IPrerequisite>? GetPrerequisites();

    /// <summary>Null for what is sold for real money.</summary>
    ICost? GetCost();

    List<IReward>? GetRewards();

    string LocalizeName();

    string LocalizeTitle();

    string LocalizeDescription();

    string LocalizeInfo();

    string? GetSaleLocalizedText();
}
