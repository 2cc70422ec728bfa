namespace Moonforge.Production;

public enum InvestmentCollectorState
{
    Idle,
    Waiting,
    CollectFromGenerators,
    Loading,
    ReturnToStart,
    Unloading,
}
