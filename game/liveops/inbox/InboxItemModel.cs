using Moonforge.Core;
using Moonforge.Economy;

namespace Moonforge.LiveOps;

/// <summary>A gift that waits in the inbox, or was taken out of it.</summary>
public class InboxItemModel : BaseModel, ICellData
{
    public IReward? reward;

    public List<string>? tags;

    public string? customName;

    public string? customDescription;

    public string? prefab;

    public int awardTimestamp;

    /// <summary>When it was claimed; 0 while it waits.</summary>
    public int claimTimestamp;

    /// <summary>Items are found by the object itself.</summary>
    public string? GetId() => null;
}
