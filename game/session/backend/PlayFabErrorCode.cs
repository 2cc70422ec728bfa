namespace Moonforge.Session;

/// <summary>The backend's own numbers, as far as the game acts on them.</summary>
public enum PlayFabErrorCode
{
    Unknown = 0,

    /// <summary>The backend can't be reached now.</summary>
    Unavailable = 1,

    /// <summary>There is no room for what is to be saved.</summary>
    DiskFull = 2,
    AccountNotFound = 1001,
    LinkedAccountAlreadyClaimed = 1012,
    ReceiptAlreadyUsed = 1022,
    UserisNotValid = 1030,
    InvalidTicket = 1034,
    ExpiredAuthToken = 1153,
    InvalidPublisherToken = 1176,
}
