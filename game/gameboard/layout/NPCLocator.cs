/*
 * Takes the guest named by the active prestige configuration from the asset pool and puts it under
 * this place, in steps that the board runs after the buildings.
 */
using Moonforge.Content;
using Moonforge.Prestige;

namespace Moonforge.Board;

/// <summary>The place of the level's guest, if it has one.</summary>
public sealed class NPCLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }

    public IEnumerator<Wait> Populate(Gameboard gameboard)
    {
        this.gameboard = gameboard;
        var name = PrestigeManager.instance.GetActiveConfigNPCName();
        // Without a name the steps end at once, with no warning.
        if (string.IsNullOrEmpty(name))
            yield break;
        if (AssetPoolManager.instance.LoadAsset("NPC_" + name) is { } guest)
            guest.SetParent(Object);
        else
            Log.Warning($"Unable to load NPC_{name}.", this);
        yield return Wait.NextFrame;
    }
}
