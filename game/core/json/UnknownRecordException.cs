using Newtonsoft.Json;

namespace Moonforge.Core;

/// <summary>A file names a record class that the game doesn't have.</summary>
public sealed class UnknownRecordException(string typeName) : JsonSerializationException($"Unknown record class {typeName}.");
