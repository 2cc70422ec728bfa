using Halvix;
using Moonforge.Engine.Templates;

namespace Moonforge.Content;

/// <summary>A particle effect that can be asked for by its name.</summary>
public class ParticleSystemConfig
{
    public string name = "";

    [TemplateName]
    public string prefab = "";

    /// <summary>Each play looks a little different.</summary>
    public bool seedOnPlay;

    public bool disableForLowEndDevices;

    /// <summary>Low-end devices show no effects; one that is disabled for them is shown nowhere.</summary>
    public bool IsEnabled() => !disableForLowEndDevices && !QualitySettingsHelper.IsLowEndDevice();
}
