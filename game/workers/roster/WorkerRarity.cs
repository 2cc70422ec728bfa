namespace Moonforge.Workers;

public enum WorkerRarity
{
    None,
    Common,
    Rare,
    Epic,
    Legendary,
}
