using Moonforge.Rules;

namespace Moonforge.LiveOps;

/// <summary>Presents for players who come back.</summary>
public class GrantsConfig
{
    /// <summary>Nobody gets anything unless they are met.</summary>
    public List<IPrerequisite>? prereqs;

    /// <summary>The first that fits is given.</summary>
    public List<GrantConfig>? grants;
}
