namespace Moonforge.Board;

/// <summary>Carries one load out of a workshop to the table beside it.</summary>
public class GeneratorDrone : BaseInvestmentDrone;
