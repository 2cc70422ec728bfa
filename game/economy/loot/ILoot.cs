using Moonforge.Core;

namespace Moonforge.Economy;

/// <summary>What an entry of a loot table gives when it wins.</summary>
[RecordFamily]
public interface ILoot
{
    /// <summary>A new reward, not yet granted; null when the entry lacks a setting.</summary>
    IReward? GetReward();

    bool IsLimited();

    /// <summary>The player needs no more of it, so the entry is left out.</summary>
    bool HasReachedLimit();
}
