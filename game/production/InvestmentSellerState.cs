namespace Moonforge.Production;

public enum InvestmentSellerState
{
    Idle,
    Entering,
    Waiting,
    Loading,
    Exiting,
}
