namespace Moonforge.Board;

/// <summary>The lodge's place. Its porter goes down the road and back.</summary>
public sealed class CollectorLocator : BaseInvestmentLocator;
