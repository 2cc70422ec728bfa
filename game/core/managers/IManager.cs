namespace Moonforge.Core;

/// <summary>What the root object needs to know of a manager.</summary>
public interface IManager
{
    void SetDirty();

    void SetDontDestroyOnLoad();

    bool GetDontDestroyOnLoad();
}
