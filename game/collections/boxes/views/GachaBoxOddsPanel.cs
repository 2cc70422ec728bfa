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
        double[] exact = [.. s_rarities.Select(rarity =>
            box.boxItems!.Where(item => item.rarity == rarity).Sum(item => odds.GetValueOrDefault(item.name!)) * 100)];
        var rounded = RoundToHundred(exact);
        for (var i = 0; i < s_rarities.Length; i++)
        {
            var share = exact[i];
            shares?[i].FlexibleWidth = (float)share;
            shares?[i]?.Object.SetActive(share > 0);
            percents?[i]?.Text = $"{rounded[i]} %";
            names?[i].GetComponent<LayoutElement>()?.FlexibleWidth = (float)share;
            names?[i]?.Object.SetActive(share > 0);
            names?[i]?.Text = LocalizationManager.instance.GetPrefixedText("RewardRarity_", s_rarities[i].ToString());
        }
    }

    /// <summary>Whole percents that add up to 100: those that lose most by being cut off are rounded up.</summary>
    public static int[] RoundToHundred(double[] percents)
    {
        int[] whole = [.. percents.Select(percent => (int)percent)];
        var byLoss = Enumerable.Range(0, whole.Length).Where(i => percents[i] > whole[i]).OrderByDescending(i => percents[i] - whole[i]);
        foreach (var i in byLoss.Take(100 - whole.Sum()))
            whole[i]++;
        return whole;
    }
}
