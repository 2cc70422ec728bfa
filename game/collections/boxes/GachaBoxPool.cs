namespace Moonforge.Collections;

/// <summary>What can still be drawn from a box, and what luck has to do with it.</summary>
internal sealed class GachaBoxPool
{
    private readonly GachaBoxConfig m_box;
    private readonly GachaBoxModel m_model;
    private readonly OrderedDictionary<GachaBoxItemConfig, int> m_copies = [];

    public GachaBoxPool(GachaBoxConfig box, GachaBoxModel model)
    {
        m_box = box;
        m_model = model;
        foreach (var item in box.boxItems ?? [])
        {
            if (GachaBoxManager.instance.GetPullsLeftForBoxItem(item, model) is > 0 and var copies)
                m_copies[item] = copies;
        }
    }

    public int left => m_copies.Values.Sum();

    /// <summary>
    /// How likely each thing is to be next, in shares of their sum: by its copies, or all alike when it's time for something
    /// better and there is something.
    /// </summary>
    public List<(GachaBoxItemConfig item, int share)> GetShares(bool nonCommonPull)
    {
        if (nonCommonPull || (m_box.forceNonCommonPull > 0 && m_model.consecutiveCommonPulls >= m_box.forceNonCommonPull))
        {
            var better = m_copies.Keys.Where(item => item.rarity != GachaBoxItemRarity.Common).Select(item => (item, 1)).ToList();
            if (better.Count > 0)
                return better;
        }
        return [.. m_copies.Select(entry => (entry.Key, entry.Value))];
    }

    /// <summary>Takes a thing out. There must be one.</summary>
    public GachaBoxItemConfig Draw(bool nonCommonPull)
    {
        var shares = GetShares(nonCommonPull);
        var chance = RandomSource.Range(0, shares.Sum(entry => entry.share));
        var drawn = shares.First(entry => (chance -= entry.share) < 0).item;
        if (--m_copies[drawn] == 0)
            m_copies.Remove(drawn);
        m_model.consecutiveCommonPulls = drawn.rarity == GachaBoxItemRarity.Common ? m_model.consecutiveCommonPulls + 1 : 0;
        return drawn;
    }
}
