namespace Moonforge.Board;

/// <summary>A workshop's place: its cycle runs, and its porters carry out what it has made.</summary>
public sealed class GeneratorLocator : BaseInvestmentLocator;
