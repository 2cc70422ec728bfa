/*
 * Names a list of weighted entries that LootManager draws from.
 */
namespace Moonforge.Economy;

public class LootTableConfig
{
    public string? name;

    public List<LootOddsConfig>? lootOdds;
}
