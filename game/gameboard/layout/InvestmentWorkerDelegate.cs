/*
 * Hands the tapped figure to whoever set the callback.
 */
namespace Moonforge.Board;

public delegate void InvestmentWorkerDelegate(InvestmentWorker worker);
