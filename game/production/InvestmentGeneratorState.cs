namespace Moonforge.Production;

public enum InvestmentGeneratorState
{
    Off,
    Generating,
    Ready,
    DronesTriggered,
}
