/*
 * Keeps two kinds of choice for the workbench. The amount per craft is a position in a fixed list;
 * each step moves the position, copies the amount from the list and then tells the listeners. The
 * filters are user tags under the default game mode, whichever mode is being played, and are read
 * with a fallback.
 */
using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Collections;

/// <summary>How much is crafted at once, and which recipes the player wants to see.</summary>
public sealed partial class CraftingManager
{
    /// <summary>As many as possible.</summary>
    public const int CRAFT_MAX = -1;

    public const string CRAFTING_RATING_FILTER_TAG = "CraftingFilterRating";
    public const string CRAFTING_PLAN_FILTER_TAG = "CraftingFilterPlan";
    public const string CRAFTING_RATING_NAME_PREFIX = "CraftingRatingName_";
    public const string CRAFTING_PLAN_NAME_PREFIX = "CraftingPlanName_";
    public const string CRAFTING_RATING_VALUE_DEFAULT = CRAFTING_RATING_NAME_PREFIX + "All";
    public const string CRAFTING_PLAN_VALUE_DEFAULT = CRAFTING_PLAN_NAME_PREFIX + "1";

    /// <summary>
    /// The first entry is what the manager starts with and goes back to in PreInitialize. CRAFT_MAX
    /// is a marker that must be turned into a real number before CraftRecipe gets it.
    /// </summary>
    public static readonly List<int> craftAmounts = [1, 5, 50, 100, 500, CRAFT_MAX];

    public static event Action? craftAmountUpdatedCallbacks;

    public int craftIndex { get; private set; }

    public int craftAmount { get; private set; } = craftAmounts[0];

    /// <summary>Chooses the next amount.</summary>
    public void IncrementCraftAmount()
    {
        // Wraps around: from index 5, CRAFT_MAX, (5 + 1) % 6 gives 0 and so an amount of 1.
        craftIndex = (craftIndex + 1) % craftAmounts.Count;
        craftAmount = craftAmounts[craftIndex];
        craftAmountUpdatedCallbacks.Raise();
    }

    public string GetCraftingRatingFilter() =>
        UserManager.instance.GetTag(CRAFTING_RATING_FILTER_TAG, GameMode.Default, CRAFTING_RATING_VALUE_DEFAULT)!;

    public void SetCraftingRatingNameFilter(string value) => UserManager.instance.SetTag(CRAFTING_RATING_FILTER_TAG, value, GameMode.Default);

    public string GetCraftingPlanFilter() =>
        UserManager.instance.GetTag(CRAFTING_PLAN_FILTER_TAG, GameMode.Default, CRAFTING_PLAN_VALUE_DEFAULT)!;

    public void SetCraftingPlanNameFilter(string value) => UserManager.instance.SetTag(CRAFTING_PLAN_FILTER_TAG, value, GameMode.Default);
}
