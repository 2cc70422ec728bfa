/*
 * Moves a workshop through its cycle, whose state is kept in InvestmentManager under the
 * investment's name and not here. LetWork turns Off into Generating, and Generating into Ready
 * once no time is left; TriggerDrones sets DronesTriggered, and LetWork returns to Generating when
 * the porters are idle again.
 */
using Moonforge.Production;

namespace Moonforge.Board;

/// <summary>A workshop's place: its cycle runs, then its porters carry out what was made, then the next one begins.</summary>
public sealed class GeneratorLocator : BaseInvestmentLocator
{
    public override bool CanTriggerDrones() =>
        InvestmentManager.instance.GetInvestmentGeneratorState(investmentConfig?.name) == InvestmentGeneratorState.Ready && AreAllDronesIdle();

    public override void TriggerDrones()
    {
        base.TriggerDrones();
        SetState(InvestmentGeneratorState.DronesTriggered);
        // Progress drops to 0 as the porters set out, not when the next cycle begins.
        InvestmentManager.instance.SetInvestmentProgress(investmentConfig?.name, 0);
    }

    protected override SceneObject? GetDroneParent() => investmentScenery?.droneLocatorContainer;

    protected override void LetWork()
    {
        var investments = InvestmentManager.instance;
        switch (investments.GetInvestmentGeneratorState(investmentConfig!.name))
        {
            case InvestmentGeneratorState.Off:
                SetState(InvestmentGeneratorState.Generating);
                break;
            // While time is left no case matches, and the call changes nothing.
            case InvestmentGeneratorState.Generating when investments.GetInvestmentTimeLeft(investmentConfig.name) <= 0:
                SetState(InvestmentGeneratorState.Ready);
                // Called in the same step, so a finished cycle needn't wait for the next LetWork.
                base.LetWork();
                break;
            case InvestmentGeneratorState.Ready:
                base.LetWork();
                break;
            case InvestmentGeneratorState.DronesTriggered when AreAllDronesIdle():
                SetState(InvestmentGeneratorState.Generating);
                break;
        }
    }

    /// <summary>
    /// TrueForAll is true for an empty list; without the count, a place with no porters would pass
    /// as idle.
    /// </summary>
    private bool AreAllDronesIdle() => drones.Count > 0 && drones.TrueForAll(static drone => drone.IsIdle());

    private void SetState(InvestmentGeneratorState state) =>
        InvestmentManager.instance.SetInvestmentGeneratorState(investmentConfig?.name, state);
}
