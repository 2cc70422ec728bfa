namespace Moonforge.Core;

/// <summary>Base of the records that are saved with the player's state.</summary>
[RecordFamily]
public abstract class BaseModel
{
    public override string ToString() => $"{GetType().Name} {JsonUtil.SerializeObjectIndented(this)}";
}
