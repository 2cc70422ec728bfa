using System.Globalization;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;

namespace Moonforge.Collections;

/// <summary>How likely the next draw is to bring something of each rarity.</summary>
public sealed class GachaBoxOddsPanel : BaseBehaviour
{
    private static readonly GachaBoxItemRarity[] s_rarities =
        [GachaBoxItemRarity.Legendary, GachaBoxItemRarity.Epic, GachaBoxItemRarity.Rare, GachaBoxItemRarity.Common];

    /// <summary>As wide as they are likely. Like the other parts, from the best rarity to the most common one.</summary>
    public List<LayoutElement>? shares;

    public List<Label>? percents;
    public List<Label>? names;

    public void Refresh(GachaBoxConfig box)
    {
        var odds = GachaBoxManager.instance.GetNextPullOdds(box);
        for (var i = 0; i < s_rarities.Length; i++)
        {
            var rarity = s_rarities[i];
            var items = box.boxItems!.FindAll(item => item.rarity == rarity);
            var share = items.Sum(item => odds.GetValueOrDefault(item.name!)) * 100;
            shares?[i].FlexibleWidth = (float)share;
            SetActive(shares?[i], share > 0, suppressDebugLog: true);
            SetText(percents?[i], string.Create(CultureInfo.InvariantCulture, $"{share:0} %"), suppressDebugLog: true);
            names?[i].GetComponent<LayoutElement>()?.FlexibleWidth = (float)share;
            SetActive(names?[i], share > 0, suppressDebugLog: true);
            SetText(names?[i], LocalizationManager.instance.GetPrefixedText("RewardRarity_", rarity.ToString()), suppressDebugLog: true);
        }
    }
}
