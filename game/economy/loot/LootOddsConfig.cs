namespace Moonforge.Economy;

/// <summary>A weighted entry of a loot table.</summary>
public class LootOddsConfig
{
    public float odds;

    /// <summary>How much the weight grows with each step of the modifier index.</summary>
    public float modifier;

    public ILoot? loot;

    public float GetOdds(int modifierIndex) => odds + odds * modifier * modifierIndex;

    /// <summary>Whether the entry can win something that the player still needs.</summary>
    public bool IsValid() => loot != null && (!loot.IsLimited() || !loot.HasReachedLimit());
}
