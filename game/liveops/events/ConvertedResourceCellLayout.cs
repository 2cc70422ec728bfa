using Moonforge.Views;

namespace Moonforge.LiveOps;

public sealed class ConvertedResourceCellLayout : BaseCellLayout<ConvertedResourceCell, ConvertedResourceCell.CellData>;
