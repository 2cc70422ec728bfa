using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Workers;

namespace Moonforge.Economy;

/// <summary>
/// A chest: guaranteed rolls, an extra reward, and loot until the pack holds enough of what it counts. Each application
/// is a whole chest.
/// </summary>
public class PackRewards : BaseIndeterminateReward, IGachaBoxReward
{
    /// <summary>How much of the counted kind the loot fills up to.</summary>
    public double packSize;

    /// <summary>What counts: "WorkerCard", "Points" or "Workers".</summary>
    public string? resourceTracked;

    /// <summary>Accepted, but a pack is always merged and sorted.</summary>
    public bool combine = true;

    public bool sort = true;

    public List<PackRollRewardConfig>? guaranteedRewardRolls;

    /// <summary>On top; doesn't count.</summary>
    public IReward? extraReward;

    [NameOf<LootTableConfig>]
    public string? extraRewardsLootTableName;

    /// <summary>Placeholders of the texts, with the text keys that fill them.</summary>
    public Dictionary<string, string>? localizationReplacements;

    public RewardRarity rarity;

    public GameMode gameMode;

    public override void Apply(int applicationCount, bool displayMessage, SceneObject? dooberOriginTransform, int modifierIndex)
    {
        m_rewards = [];
        for (var i = 0; i < applicationCount; i++)
            Fill();
        m_rewards = RewardHelper.CombineRewards(m_rewards, sort: true);
        base.Apply(applicationCount, displayMessage, dooberOriginTransform, modifierIndex);
    }

    public override Sprite? GetIcon() =>
        SpriteManager.instance.LoadPrefixedSpriteForCurrentGameMode("PackRollReward_", localizationKey);

    public override RewardRarity GetRarity() => rarity;

    public override Dictionary<string, string>? GetLocalizationReplacements(int applicationCount) =>
        localizationReplacements is { Count: > 0 }
            ? localizationReplacements.ToDictionary(entry => entry.Key, entry => LocalizationManager.instance.GetText(entry.Value))
            : null;

    public override string LocalizeName() =>
        LocalizationManager.instance.GetPrefixedText("RewardName_", localizationKey, localizationReplacements);

    public override string LocalizeAmount(int applicationCount) => "x" + StringUtil.FormatInt(applicationCount);

    public override string Summarize() => $"{GetType().Name}_{localizationKey}";

    public string GetIdentifier() => $"{GetType().Name}_{rarity}";

    /// <summary>What is sure to be in the pack.</summary>
    public List<IReward> GetPackGuaranteedRewardDatas() => RewardHelper.CombineRewards(
        [.. GetGuaranteedRolls().SelectMany(roll => Enumerable.Repeat(roll.reward!, roll.rolls))])!;

    /// <summary>What may be in it besides.</summary>
    public List<IReward> GetPackExtraRewardDatas()
    {
        var table = string.IsNullOrEmpty(extraRewardsLootTableName)
            ? null
            : LootManager.instance.GetLootTableConfig(extraRewardsLootTableName);
        var rewards = RewardHelper.GetRewardsFromLootTable(table);
        if (extraReward != null)
            rewards.Add(extraReward);
        return rewards;
    }

    /// <summary>The resources that a pack gives, and how much it holds of what it counts.</summary>
    public List<IReward> GetPackRewardDatas()
    {
        List<IReward> rewards = [.. GetPackGuaranteedRewardDatas().Concat(GetPackExtraRewardDatas()).OfType<IResourceReward>()];
        if (packSize > 0)
        {
            var counted = string.IsNullOrEmpty(resourceTracked) ? ResourceName.WORKER_CARD : resourceTracked;
            rewards.Add(new ResourceRangeReward { resourceName = counted, min = packSize, max = packSize, locAmountKey = "RewardMinAmount" });
        }
        return rewards;
    }

    private void Fill()
    {
        var remaining = packSize;
        foreach (var roll in GetGuaranteedRolls())
        {
            for (var i = 0; i < roll.rolls; i++)
                remaining -= GetCountedAmount(Grant(roll.reward));
        }
        Grant(extraReward);
        if (string.IsNullOrEmpty(extraRewardsLootTableName))
            return;
        while (remaining > 0)
            remaining -= Math.Max(1, GetCountedAmount(Keep(LootManager.instance.RollForReward(extraRewardsLootTableName))));
    }

    private IEnumerable<PackRollRewardConfig> GetGuaranteedRolls() =>
        (guaranteedRewardRolls ?? []).Where(roll => roll is { reward: not null, rolls: >= 1 });

    private List<IReward>? Grant(IReward? reward)
    {
        reward?.Apply(1, displayMessage: false, null, 0);
        return Keep(reward);
    }

    /// <summary>Adds what a grant really gave to the pack.</summary>
    private List<IReward>? Keep(IReward? granted)
    {
        var applied = RewardHelper.GetAppliedRewards(granted);
        m_rewards!.AddRange(applied ?? []);
        return applied;
    }

    private double GetCountedAmount(List<IReward>? rewards) =>
        string.IsNullOrEmpty(resourceTracked) || rewards == null ? 0 : rewards.Sum(GetCountedAmount);

    private double GetCountedAmount(IReward reward)
    {
        switch (resourceTracked)
        {
            case ResourceName.WORKER_CARD:
                if (reward is WorkerCardReward cards)
                    return cards.count;
                Log.Warning("Cannot check reward granted; workerReward is not set");
                return 0;
            case ResourceName.POINTS or ResourceName.WORKERS:
                if (reward is ResourceReward resource)
                    return resource.amount;
                Log.Warning("Cannot check reward granted; resourceReward is not set");
                return 0;
            default:
                Log.Warning($"Cannot check reward granted; {resourceTracked} is not supported");
                return 0;
        }
    }
}
