namespace Moonforge.Tutorials;

/// <summary>What can stand in a gap of a message.</summary>
public static class TutorialNarratorReplacementTarget
{
    /// <summary>What the workshop makes.</summary>
    public const string InvestmentResourceNameAtPlotIndex = nameof(InvestmentResourceNameAtPlotIndex);

    /// <summary>Says nothing: the step's own setting adds the event.</summary>
    public const string AddEventTagForLocalization = nameof(AddEventTagForLocalization);
}
