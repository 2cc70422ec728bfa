namespace Moonforge.Core;

/// <summary>Base of the records that are saved with the player's state.</summary>
public abstract class BaseModel;
