using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>
/// A tool that breaks the ice at the end of a crater. Each claimed quest brings one; which the player has follows from
/// the number of quests, so granting it changes nothing.
/// </summary>
public class QuestItemReward : BaseReward, ICombinableReward
{
    [TextKey("QuestItemName_")]
    [SpriteKey("QuestItemIcon_")]
    public string? name;

    /// <summary>How many each level asks for, from level 1 on.</summary>
    public List<int>? requiredAmounts;

    /// <summary>Several quests may have brought the same.</summary>
    private int m_count = 1;

    public override Sprite? GetIcon() =>
        SpriteManager.instance.LoadPrefixedSprite("QuestItemIcon_", string.IsNullOrEmpty(icon) ? name : icon);

    public override string LocalizeAmount(int applicationCount) => m_count.ToString(CultureInfo.InvariantCulture);

    public override string LocalizeName() => LocalizationManager.instance.GetQuestItemName(name ?? "");

    public override string LocalizeType() => "QuestItem";

    public string GetCombinableKey() => $"{GetType().Name} {name}";

    public bool TryCombine(IReward reward, [NotNullWhen(true)] out IReward? combinedReward)
    {
        combinedReward = reward is QuestItemReward other ? new QuestItemReward { name = name, icon = icon, m_count = m_count + other.m_count } : null;
        return combinedReward != null;
    }

    public override string LocalizeInfo() => LocalizationManager.instance.GetPrefixedText(
        "RewardInfo_", "Quest_ItemDesc", new Dictionary<string, string> { ["questitem"] = LocalizeName() });
}
