namespace Moonforge.Production;

/// <summary>What each building or its carrier is doing. The board decides it; nothing of it is saved.</summary>
public sealed partial class InvestmentManager
{
    public Dictionary<string, InvestmentGeneratorState> investmentGeneratorStates { get; } = [];

    public Dictionary<string, InvestmentSellerState> investmentSellerStates { get; } = [];

    public Dictionary<string, InvestmentCollectorState> investmentCollectorStates { get; } = [];

    public InvestmentGeneratorState GetInvestmentGeneratorState(string? investmentName) =>
        investmentGeneratorStates.GetValueOrDefault(investmentName ?? "");

    public InvestmentSellerState GetInvestmentSellerState(string? investmentName) =>
        investmentSellerStates.GetValueOrDefault(investmentName ?? "");

    public InvestmentCollectorState GetInvestmentCollectorState(string? investmentName) =>
        investmentCollectorStates.GetValueOrDefault(investmentName ?? "");

    public void SetInvestmentGeneratorState(string? investmentName, InvestmentGeneratorState state) =>
        SetState(investmentGeneratorStates, investmentName, state);

    public void SetInvestmentSellerState(string? investmentName, InvestmentSellerState state) =>
        SetState(investmentSellerStates, investmentName, state);

    public void SetInvestmentCollectorState(string? investmentName, InvestmentCollectorState state) =>
        SetState(investmentCollectorStates, investmentName, state);

    private static void SetState<TState>(Dictionary<string, TState> states, string? investmentName, TState state)
        where TState : struct, Enum
    {
        if (string.IsNullOrEmpty(investmentName)
            || EqualityComparer<TState>.Default.Equals(states.GetValueOrDefault(investmentName), state))
        {
            return;
        }
        states[investmentName] = state;
        investmentStateModifiedEvent.Raise(investmentName);
    }

    private void ClearStates()
    {
        investmentGeneratorStates.Clear();
        investmentSellerStates.Clear();
        investmentCollectorStates.Clear();
    }
}
