/*
 * Holds if the running platform is listed; an empty list counts as set but matches none.
 */
using Halvix;
using Moonforge.Core;

namespace Moonforge.Rules;

public class PlatformPrerequisite : BasePrerequisite
{
    public List<RunningPlatform>? platforms;

    public override bool Check() => IsSet(platforms != null, nameof(platforms)) && platforms!.Contains(SystemInfoHelper.platform);
}
