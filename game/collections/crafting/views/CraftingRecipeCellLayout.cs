using Moonforge.Views;

namespace Moonforge.Collections;

public sealed class CraftingRecipeCellLayout : BaseCellLayout<CraftingRecipeCell, CraftingRecipeConfig>;
