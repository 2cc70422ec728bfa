namespace Moonforge.Session;

/// <summary>Where the last request of a kind stands. One of a kind is under way at a time.</summary>
public sealed class RequestState(string apiName, string pendingMessage)
{
    /// <summary>The name under which errors are reported.</summary>
    public string apiName { get; } = apiName;

    public string pendingMessage { get; set; } = pendingMessage;

    public bool isPending { get; set; }

    public int attempt { get; set; }

    /// <summary>Why the last one failed; none when it didn't.</summary>
    public PlayFabError? error { get; set; }

    public void Reset()
    {
        isPending = false;
        attempt = 0;
        error = null;
    }
}
