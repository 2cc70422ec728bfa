using Moonforge.Core;
using Moonforge.LiveOps;
using Moonforge.Rules;
using Moonforge.Session;

namespace Moonforge.Trophies;

/// <summary>
/// Runs whatever there is to reach: achievements, daily tasks, the goals of an event and the quests of a crater. A record
/// says what each tier takes and pays; the player's own record only counts tiers.
/// </summary>
public sealed partial class TrophyManager : BaseManager<TrophyManager>
{
    /// <summary>Trophies of a type have moved on.</summary>
    public static event Action<string>? trophiesUpdatedEvent;

    /// <summary>A tier was paid: the trophy's name, its type and the tier.</summary>
    public static event Action<string, string, int>? trophyTierClaimedEvent;

    /// <summary>The player asks for the pay, with the cell that was pressed.</summary>
    public static event Action<Component>? trophyCellCollectClickEvent;

    public TrophiesConfig? config { get; private set; }

    public bool initialized { get; private set; }

    public IEnumerator<Wait> PreInitialize()
    {
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Initialize()
    {
        if (IsAlreadyInitialized(initialized))
            yield break;
        initialized = true;
        yield return Wait.NextFrame;
    }

    public IEnumerator<Wait> Reset(bool initialize)
    {
        initialized = false;
        yield return StartSteps(initialize ? Initialize() : PreInitialize());
    }

    public TrophiesConfig? GetConfig()
    {
        if (config == null)
            Log.Warning($"{nameof(TrophyManager)} is not initialized yet.", this);
        return config;
    }

    public void OnTrophyCellCollectClick(Component trophyCell) => trophyCellCollectClickEvent.Raise(trophyCell);
}
