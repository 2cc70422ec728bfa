namespace Moonforge.Rules;

/// <summary>A change that can be made and undone.</summary>
public interface IApplicator
{
    bool applied { get; }

    void Apply();

    void Remove();
}
