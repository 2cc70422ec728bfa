using Moonforge.Board;
using Moonforge.Content;
using Moonforge.Hud;

namespace Moonforge.Prestige;

/// <summary>Where the ice stands behind the gate.</summary>
public sealed class BarrierLocator : BaseLocator
{
    public Gameboard? gameboard { get; private set; }

    public BarrierUI? barrierUI { get; private set; }

    public IEnumerator<Wait> Populate(Gameboard gameboard)
    {
        this.gameboard = gameboard;
        var assetName = "Barrier_" + PrestigeManager.instance.GetActiveConfigBarrierName();
        if (AssetPoolManager.instance.LoadAsset(assetName) is { } barrier)
        {
            barrier.SetParent(Object);
            barrierUI = barrier.GetComponent<BarrierUI>();
            barrierUI?.Populate();
        }
        else
        {
            Log.Warning($"Unable to load {assetName}.", this);
        }
        yield return Wait.NextFrame;
    }

    /// <summary>Breaks the ice, and calls back when the ground has to shake.</summary>
    public IEnumerator<Wait> Animate(Action callback, bool immediate)
    {
        if (!barrierUI.Exists())
        {
            yield return Wait.NextFrame;
            yield break;
        }
        barrierUI.Object.GetComponentsBelow<AnimationEventHandler>().FirstOrDefault()?.SetCallback(callback);
        if (!immediate)
            AudioManager.instance.PlayEffect("BarrierBreak");
        yield return barrierUI.StartSteps(barrierUI.Animate(immediate));
    }
}
