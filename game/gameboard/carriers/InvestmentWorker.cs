using Moonforge.Core;
using Moonforge.Workers;

namespace Moonforge.Board;

/// <summary>Somebody to be seen at a building, with the level that they have reached.</summary>
public sealed class InvestmentWorker : BaseBehaviour
{
    public WorkerConfig? workerConfig { get; private set; }

    public void Refresh() { }
}
