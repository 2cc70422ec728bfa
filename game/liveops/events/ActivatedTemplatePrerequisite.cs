using Moonforge.Core;
using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Asks whether an event of a kind is played.</summary>
public class ActivatedTemplatePrerequisite : BasePrerequisite
{
    [NameOf<UserEventTemplateConfig>]
    public string? name;

    public bool activated = true;

    public override bool Check() =>
        IsSet(name, nameof(name)) && UserEventManager.instance.GetActivatedTemplateName() == name == activated;
}
