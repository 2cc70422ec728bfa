using Moonforge.Economy;

namespace Moonforge.Views;

public sealed class ResourceCostCellLayout : BaseCellLayout<ResourceCostCell, ResourceCost>;
