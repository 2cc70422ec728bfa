namespace Moonforge.LiveOps;

/// <summary>The experiments that run.</summary>
public class ExperimentsConfig
{
    public List<ExperimentConfig>? experiments;
}
