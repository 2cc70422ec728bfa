namespace Moonforge.Engine.Assets;

/// <summary>What an element of a data file says of one thing.</summary>
internal sealed record DataAttribute(string Name, string Value, FilePlace Place);
