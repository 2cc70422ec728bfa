/*
 * Names the events that TutorialStepConfig.stepCompletionEvent can hold, each spelled exactly like
 * its constant because nameof supplies the text.
 */
namespace Moonforge.Tutorials;

/// <summary>What ends a link of a chain.</summary>
public static class TutorialStepCompletionEvents
{
    /// <summary>
    /// Renaming a constant changes its value as well: DialogClosed yields "DialogClosed", so a
    /// setting stored with the former spelling would no longer equal it.
    /// </summary>
    public const string DialogClosed = nameof(DialogClosed);
    public const string NarratorDialogClosed = nameof(NarratorDialogClosed);
    public const string MenuNavigationButtonClicked = nameof(MenuNavigationButtonClicked);
    public const string ShopNavigationButtonClicked = nameof(ShopNavigationButtonClicked);
    public const string EventNavigationButtonClicked = nameof(EventNavigationButtonClicked);
    public const string CraftingButtonClicked = nameof(CraftingButtonClicked);
    public const string GeneratorInvestmentSceneryTappedAtPlotIndex = nameof(GeneratorInvestmentSceneryTappedAtPlotIndex);
    public const string CanCraftResourceRecipe = nameof(CanCraftResourceRecipe);
    public const string GeneratorStorageAmount = nameof(GeneratorStorageAmount);
    public const string CraftingAvailableResourceTradeButtonClicked = nameof(CraftingAvailableResourceTradeButtonClicked);
}
