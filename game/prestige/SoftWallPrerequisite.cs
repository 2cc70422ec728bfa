using Moonforge.Rules;

namespace Moonforge.Prestige;

/// <summary>Whether the player is held at the end of the road, or isn't.</summary>
public class SoftWallPrerequisite : BasePrerequisite, IValidatable
{
    public bool value = true;

    public override bool Check() => PrestigeManager.instance.IsSoftWallActive() == value;

    public bool TryValidate()
    {
        if (!Check())
            PrestigeManager.instance.SetSoftWallActive(value);
        return false;
    }

    public bool TryInvalidate()
    {
        if (Check())
            PrestigeManager.instance.SetSoftWallActive(!value);
        return false;
    }
}
