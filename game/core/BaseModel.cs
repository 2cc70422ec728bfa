using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Moonforge.Core;

/// <summary>
/// Base of the records that are saved with the player's state. What a newer program has saved there goes back with the next
/// save.
/// </summary>
[RecordFamily]
public abstract class BaseModel
{
    [JsonExtensionData]
    private Dictionary<string, JToken>? unknownMembers { get; set; }

    public override string ToString() => $"{GetType().Name} {JsonUtil.SerializeObjectIndented(this)}";
}
