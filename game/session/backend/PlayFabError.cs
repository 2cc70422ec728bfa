namespace Moonforge.Session;

/// <summary>Why the backend refused a request.</summary>
public sealed record PlayFabError(PlayFabErrorCode Error, string ErrorMessage, int HttpCode = 0, string HttpStatus = "");
