using Moonforge.Core;

namespace Moonforge.Rules;

/// <summary>A configured condition on the player's state, the clock or the build.</summary>
[RecordFamily]
public interface IPrerequisite
{
    /// <summary>Whether the condition is met now.</summary>
    bool Check();

    /// <summary>What the player reads of it.</summary>
    string Localize();
}
