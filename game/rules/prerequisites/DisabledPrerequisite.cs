namespace Moonforge.Rules;

/// <summary>Switches something off in data.</summary>
public class DisabledPrerequisite : BasePrerequisite
{
    public bool disabled = true;

    public override bool Check() => !disabled;
}
