namespace Moonforge.Session;

/// <summary>The texts that the backend keeps for a player, and their version, which every write raises.</summary>
public sealed record UserDataResult(Dictionary<string, string> Data, uint DataVersion);
