using Moonforge.Views;

namespace Moonforge.Hud;

public sealed class LanguageSelectCellLayout : BaseCellLayout<LanguageSelectCell, LanguageSelectCell.CellData>;
