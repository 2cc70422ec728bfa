using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.Engine.Assets;

namespace Moonforge.Trophies;

/// <summary>
/// A tool that breaks the ice at the end of a crater. Each claimed quest brings one; which the player has follows from
/// the number of quests, so granting it changes nothing.
/// </summary>
public class QuestItemReward : BaseReward
{
    [TextKey("QuestItemName_")]
    [SpriteKey("QuestItemIcon_")]
    public string? name;

    /// <summary>How many each level asks for, from level 1 on.</summary>
    public List<int>? requiredAmounts;

    public override Sprite? GetIcon() =>
        SpriteManager.instance.LoadPrefixedSprite("QuestItemIcon_", string.IsNullOrEmpty(icon) ? name : icon);

    public override string LocalizeAmount(int applicationCount) => "1";

    public override string LocalizeName() => LocalizationManager.instance.GetQuestItemName(name ?? "");

    public override string LocalizeType() => "QuestItem";

    public override string LocalizeInfo() => LocalizationManager.instance.GetPrefixedText(
        "RewardInfo_", "Quest_ItemDesc", new Dictionary<string, string> { ["questitem"] = LocalizeName() });
}
