using System.Diagnostics.CodeAnalysis;

namespace Moonforge.Session;

/// <summary>A request on its way. The backend answers it once, with a result or an error, between two frames.</summary>
public sealed class BackendCall<T>
{
    [MemberNotNullWhen(true, nameof(result))]
    public bool succeeded => isDone && error == null;

    public bool isDone { get; private set; }

    /// <summary>How much has come so far, from 0 to 1, where that is worth telling.</summary>
    public float progress { get; set; }

    public T? result { get; private set; }

    public PlayFabError? error { get; private set; }

    public void Succeed(T answer)
    {
        result = answer;
        isDone = true;
    }

    public void Fail(PlayFabError failure)
    {
        error = failure;
        isDone = true;
    }
}
