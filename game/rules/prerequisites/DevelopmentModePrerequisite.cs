/*
 * Compares the environment's development mode with the setting; false holds outside that mode.
 */
using Moonforge.Core;

namespace Moonforge.Rules;

public class DevelopmentModePrerequisite : BasePrerequisite
{
    public bool developmentMode = true;

    public override bool Check() => EnvironmentManager.instance.developmentMode == developmentMode;
}
