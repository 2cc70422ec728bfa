/*
 * Loads the recipes of the current game mode, answers what is open to craft, and carries out a
 * craft. PreInitialize fills two lookups, by name and by page. CraftRecipe checks everything
 * first, then takes the costs, grants the rewards, raises the recipe's counter and tells the
 * listeners. That counter lives with the user, not here, and CraftingRecipeConfig reads it back as
 * its tier, so tier prices and rewards shift as soon as it rises.
 */
using Moonforge.Core;
using Moonforge.Economy;
using Moonforge.LiveOps;
using Moonforge.Platform;
using Moonforge.Rules;
using Moonforge.Session;
using Moonforge.Tutorials;

namespace Moonforge.Collections;

/// <summary>Trades resources for rewards by recipes, and counts how often.</summary>
public sealed partial class CraftingManager : ResettableManager<CraftingManager>
{
    public delegate void RecipeNameDelegate(string recipeName);

    public static event RecipeNameDelegate? recipeCraftedCallbacks;

    public CraftingConfig? config { get; private set; }

    public Dictionary<string, CraftingRecipeConfig> craftingRecipeConfigsByName { get; } = [];

    public Dictionary<CraftRecipeType, List<CraftingRecipeConfig>> craftingRecipeConfigsByType { get; } = [];

    public override IEnumerator<Wait> PreInitialize()
    {
        // Emptied first because the manager can be set up again, and a recipe left from the
        // earlier config would make TryAdd turn down a new one of the same name.
        craftingRecipeConfigsByName.Clear();
        craftingRecipeConfigsByType.Clear();
        (craftIndex, craftAmount) = (0, craftAmounts[0]);
        config = ConfigManager.instance.GetConfigForCurrentGameMode(template => template.GetCraftingConfig(), null, this);
        // For this frame the config is set but the lookups are still empty, so a recipe asked for
        // now is not found.
        yield return Wait.NextFrame;
        config?.recipes?.ForEach(AddRecipe);
        yield return Wait.NextFrame;
    }

    public bool IsEnabled() => config != null && PrerequisiteHelper.CheckPrerequisites(config.prereqs);

    /// <summary>
    /// Null when no recipe stands on that page. The list is the manager's own, in the order of the
    /// config, so callers should only read it.
    /// </summary>
    public List<CraftingRecipeConfig>? GetRecipieConfigsInType(CraftRecipeType recipeType) =>
        craftingRecipeConfigsByType.GetValueOrDefault(recipeType);

    public CraftingRecipeConfig? GetCraftingRecipeConfig(string? recipeName, bool suppressDebugLog = false)
    {
        if (string.IsNullOrEmpty(recipeName))
        {
            Log.Warning("Invalid recipe name", this);
            return null;
        }
        var recipe = craftingRecipeConfigsByName.GetValueOrDefault(recipeName);
        if (recipe == null && !suppressDebugLog)
            Log.Warning($"Cannot find crafting recipe config for {recipeName}.", this);
        return recipe;
    }

    /// <summary>
    /// The counter is found by this key alone, so a recipe that is renamed loses its count: one
    /// named Sword counts under CraftingRecipe_Sword.
    /// </summary>
    public string GetCraftingCounterKey(string? recipeName) => "CraftingRecipe_" + recipeName;

    /// <summary>How often it was crafted. Prices are added up from there, one by one.</summary>
    public int GetCraftingRecipeCounter(string? recipeName) => Math.Max(0, UserManager.instance.GetCounter(GetCraftingCounterKey(recipeName)));

    public void ModifyCraftingRecipeCounter(string? recipeName, int delta) =>
        UserManager.instance.SetCounter(
            GetCraftingCounterKey(recipeName), (int)Math.Min((long)GetCraftingRecipeCounter(recipeName) + delta, int.MaxValue));

    /// <summary>Whether it was crafted as often as it can be.</summary>
    public bool IsCraftingRecipeMaxOut(string? recipeName) => GetCraftingRecipeConfig(recipeName)?.GetTiersLeft() == 0;

    /// <summary>
    /// Pays for so many crafts, each at the price of its tier, and grants the next tier's rewards as often. How many it were; 0
    /// when it was refused.
    /// </summary>
    public int CraftRecipe(CraftingRecipeConfig? recipeConfig, int count)
    {
        if (recipeConfig == null)
            return Refuse("Unable to craft recipe, recipe is null.");
        if (!recipeConfig.CheckPrerequisites())
            return Refuse("Unable to craft recipe, recipe is not active.");
        if (count < 1)
            return Refuse("Unable to craft recipe, count is <= 0.");
        // With a limit of 10 and 8 crafted, 3 is refused outright, not cut down to 2;
        // CraftingRecipeCell cuts the amount beforehand. Without a limit int.MaxValue are left,
        // and it passes.
        if (count > recipeConfig.GetTiersLeft())
            return Refuse($"Unable to craft recipe, only {recipeConfig.GetTiersLeft()} tiers left.");
        // Costs and rewards both start from the tier that the counter gives, so they must be read
        // before it is raised. With 4 crafted and a count of 3, the tier prices 5, 6 and 7 are
        // paid and the rewards of tier 5 are granted three times.
        var costs = recipeConfig.GetCosts(count);
        if (!CostHelper.CheckCosts(costs))
            return Refuse("Unable to cover recipe costs.");
        var transaction = CreateTransaction(recipeConfig, count);
        CostHelper.DeductCosts(costs);
        RewardHelper.ApplyRewards(recipeConfig.GetRewards(0), count, displayMessages: true);
        SessionManager.instance.SaveUser();
        if (transaction != null)
            AnalyticsHelper.TrackEvent(transaction);
        ModifyCraftingRecipeCounter(recipeConfig.name, count);
        // Comes last, so that a listener who reads the counter finds the new count.
        recipeCraftedCallbacks.RaiseEach(handler => handler(recipeConfig.name!));
        return count;
    }

    /// <summary>The resources to craft with now; null when there is none.</summary>
    public List<CraftResourceConfig>? GetEnableCraftResources() =>
        config?.craftOrder?.FindAll(entry => entry?.IsEnabled() == true) is { Count: > 0 } enabled ? enabled : null;

    /// <summary>
    /// None is refused first because an entry that names no type has that value. Unlike
    /// CraftResourceConfig.IsEnabled it does not ask for a resource name, so an entry without one
    /// can still open its page.
    /// </summary>
    public bool IsCraftRecipeTypeEnabled(CraftRecipeType craftRecipeType) => craftRecipeType != CraftRecipeType.None
        && config?.craftOrder?.Exists(
            entry => entry?.craftRecipeType == craftRecipeType && PrerequisiteHelper.CheckPrerequisites(entry.prereqs)) == true;

    /// <summary>The kind of recipes that a resource leads to.</summary>
    public CraftRecipeType GetCraftResourceType(string? resourceName) => string.IsNullOrEmpty(resourceName)
        ? CraftRecipeType.None
        : config?.craftOrder?.Find(entry => entry?.resource == resourceName)?.craftRecipeType ?? CraftRecipeType.None;

    public NarratorPanel.Options? GetConfirmMaxCraftNarratorOptions() => config?.narrator;

    public string? GetLootBoxName() => config?.lootBoxName;

    /// <summary>The box that the workbench has now. An event names its own. In town it is the first one that is open.</summary>
    public GachaBoxConfig? GetLootBox() => GetLootBoxName() is { Length: > 0 } name
        ? GachaBoxManager.instance.GetGachaBoxConfig(name)
        : GachaBoxManager.instance.GetActiveGachaBoxConfig();

    private void AddRecipe(CraftingRecipeConfig? recipe)
    {
        // TryAdd keeps the first of two recipes with the same name. It runs before the list by
        // type is touched, so the second gets onto no page either.
        if (string.IsNullOrEmpty(recipe?.name) || !craftingRecipeConfigsByName.TryAdd(recipe.name, recipe))
        {
            Log.Warning($"Cannot add crafting recipe; {(string.IsNullOrEmpty(recipe?.name) ? "it has no name" : recipe.name + " is there already")}.", this);
            return;
        }
        if (!craftingRecipeConfigsByType.TryGetValue(recipe.recipeType, out var ofType))
            craftingRecipeConfigsByType[recipe.recipeType] = ofType = [];
        ofType.Add(recipe);
    }

    /// <summary>Only events report what is crafted.</summary>
    private static EconomyAnalyticsEvent? CreateTransaction(CraftingRecipeConfig recipe, int count) =>
        GameManager.instance.gameMode == GameMode.UserEvent && UserEventManager.instance.HasActivatedEvent()
            ? new() { type = "EventCrafting", summary = $"{recipe.name} {count}", context = UserEventManager.instance.GetActivatedScheduleName() }
            : null;

    private int Refuse(string reason)
    {
        Log.Warning($"{GetType().Name}: {reason}", this);
        return 0;
    }
}
