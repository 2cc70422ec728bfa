/*
 * Holds the list of ability configs, which may be null.
 */
namespace Moonforge.Rules;

public class AbilitiesConfig
{
    public List<AbilityConfig>? abilities;
}
