using Moonforge.Core;
using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Asks whether a player's flag is as wanted; a flag that was never set is false.</summary>
public class FlagPrerequisite : BasePrerequisite, IValidatable
{
    public GameMode gameMode;

    public string? key;

    public bool value;

    public override bool Check() => IsSet(key, nameof(key)) && UserManager.instance.GetFlag(key!, gameMode) == value;

    public bool TryValidate() => !string.IsNullOrEmpty(key) && !Check() && UserManager.instance.SetFlag(key, value, gameMode);

    public bool TryInvalidate() => Check() && UserManager.instance.SetFlag(key!, !value, gameMode);
}
