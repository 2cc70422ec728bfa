namespace Moonforge.Economy;

public enum RewardRarity
{
    None,
    Common,
    Rare,
    Epic,
    Legendary,
}
