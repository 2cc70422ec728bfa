using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.Collections;

/// <summary>Asks whether there is something left in a box that the player can still have.</summary>
public class GachaBoxHasPullsLeftPrerequisite : BasePrerequisite, IValidatable
{
    [NameOf<GachaBoxConfig>]
    public string? gachaBoxName;

    public bool hasPullsLeft = true;

    private static GachaBoxManager boxes => GachaBoxManager.instance;

    public override bool Check() => !string.IsNullOrEmpty(gachaBoxName) && boxes.GetPullsLeft(gachaBoxName) > 0 == hasPullsLeft;

    public bool TryValidate() => SetPulls(isFull: hasPullsLeft);

    public bool TryInvalidate() => SetPulls(isFull: !hasPullsLeft);

    private bool SetPulls(bool isFull)
    {
        if (boxes.GetGachaBoxConfig(gachaBoxName) is not { boxItems: { } items } || boxes.GetGachaBox(gachaBoxName) is not { } model)
            return false;
        foreach (var item in items)
        {
            if (item?.reward == null)
                continue;
            if (isFull && item.reward is ItemReward reward)
                MakeRoom(reward, item.count);
            model.SetGachaBoxItemPullCount(item.name, isFull ? 0 : item.count);
        }
        return true;
    }

    /// <summary>Whoever pulls them all then has just as many of the item as they may.</summary>
    private static void MakeRoom(ItemReward reward, int copies)
    {
        if (ItemManager.instance.GetItemConfig(reward.name) is { limit: > 0 } config)
            ItemManager.instance.SetItemCount(config, config.limit - copies * reward.count);
    }
}
