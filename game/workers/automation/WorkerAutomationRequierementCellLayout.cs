using Moonforge.Views;

namespace Moonforge.Workers;

public sealed class WorkerAutomationRequierementCellLayout : BaseCellLayout<WorkerAutomationRequierementCell, WorkerConfig>;
