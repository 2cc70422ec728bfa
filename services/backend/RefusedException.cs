using Moonforge.Session;

namespace Moonforge.Services;

/// <summary>Ends a request with an error that the game knows.</summary>
internal sealed class RefusedException(PlayFabErrorCode code, string message) : Exception(message)
{
    public PlayFabError Error { get; } = new(code, message, 400, "BadRequest");
}
