namespace Moonforge.Content;

/// <summary>The particle effects that the game can play.</summary>
public class ParticleSystemsConfig
{
    public List<ParticleSystemConfig> particleSystems = [];
}
