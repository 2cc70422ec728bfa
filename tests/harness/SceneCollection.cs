namespace Moonforge.Tests.Harness;

/// <summary>Keeps the tests that share the scene's static state from running side by side.</summary>
[CollectionDefinition(Name, DisableParallelization = true)]
public sealed class SceneCollection
{
    public const string Name = "Scene";
}
