namespace Moonforge.Content;

/// <summary>A component that has to make itself new when its object comes from the pool, and tidy up when it goes back.</summary>
public interface IAssetPoolable
{
    /// <summary>The object is about to be handed out.</summary>
    void AssetPoolAwake();

    /// <summary>One frame later.</summary>
    void AssetPoolStart();

    /// <summary>The object is being handed back.</summary>
    void AssetPoolRelease();
}
