using Newtonsoft.Json.Linq;

namespace Moonforge.Session;

/// <summary>What a server-side script returned, or how it failed.</summary>
public sealed record CloudScriptResult(JObject? FunctionResult, PlayFabError? Error = null);
