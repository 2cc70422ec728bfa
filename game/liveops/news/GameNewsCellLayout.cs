/*
 * Binds the generic cell layout to the stories of the paper.
 */
using Moonforge.Views;

namespace Moonforge.LiveOps;

public sealed class GameNewsCellLayout : BaseCellLayout<GameNewsCell, GameNewsCell.CellData>;
