using Moonforge.Session;

namespace Moonforge.Rules;

/// <summary>Holds in some countries, as far as the player's is known.</summary>
public class GeolocationPrerequisite : BasePrerequisite
{
    /// <summary>Codes.</summary>
    public List<string>? countries;

    public override bool Check() => PlayFabManager.instance.getPlayerCountry is { Length: > 0 } country
        && countries?.Contains(country) == true;
}
