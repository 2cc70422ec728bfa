using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.LiveOps;

/// <summary>A gift that waits in the inbox, or was taken out of it.</summary>
public class InboxItemModel : BaseModel, ICellData
{
    internal const string NAME_PREFIX = "InboxItemName_";
    internal const string DESCRIPTION_PREFIX = "InboxItemDescription_";

    public IReward? reward;

    /// <summary>See <see cref="InboxTag"/>.</summary>
    public List<string>? tags;

    /// <summary>The name itself, or the end of its key; so for the next.</summary>
    public string? customName;

    public string? customDescription;

    /// <summary>The chest that it comes out of.</summary>
    public string? prefab;

    public int awardTimestamp;

    /// <summary>When it was claimed; 0 while it waits.</summary>
    public int claimTimestamp;

    /// <summary>Items are found by the object itself.</summary>
    public string? GetId() => null;

    public bool HasTag(string tag) => tags?.Contains(tag) == true;

    public string? SummarizeTags() => tags == null ? null : string.Join(", ", tags);

    public bool IsClaimed() => claimTimestamp > 0;

    public SceneObject? GetPrefab() =>
        (string.IsNullOrEmpty(prefab) ? null : PrefabManager.instance.GetPrefab(prefab)) ?? reward?.GetPrefab();

    public string LocalizeName() => Localize(NAME_PREFIX, customName, HasTag(InboxTag.ADMIN_GRANT) ? "Admin" : GetKind(), null);

    public string LocalizeDescription() => Localize(
        DESCRIPTION_PREFIX,
        customDescription,
        !HasTag(InboxTag.ADMIN_GRANT) ? GetKind() : HasTag(InboxTag.GRANT_TO_EVENT) ? "AdminUserEvent" : "Admin",
        reward == null ? null : new() { ["rewards"] = reward.Localize(1) });

    private string GetKind() => HasTag(InboxTag.CHALLENGE_REWARD) ? InboxTag.CHALLENGE_REWARD
        : HasTag(InboxTag.EVENT_REWARD) ? InboxTag.EVENT_REWARD
        : "Generic";

    private static string Localize(string prefix, string? custom, string key, Dictionary<string, string>? replacements)
    {
        var texts = LocalizationManager.instance;
        if (string.IsNullOrEmpty(custom))
            return texts.GetPrefixedText(prefix, key, replacements);
        return texts.HasPrefixedText(prefix, custom) ? texts.GetPrefixedText(prefix, custom) : custom;
    }
}
