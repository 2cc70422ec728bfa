/*
 * Turns an earned amount into pooled sprites that fly to a counter, and reports their progress
 * through static events that carry the counter's name. The public AddDoobers looks up the counter
 * and starts the private one as timed steps, which wait for a free view and then load, prepare and
 * launch one sprite after another. Flyover figures take the same steps with their own prefab,
 * target and prepare action.
 */
using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Assets;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Lets what was earned fly to its counter, as soon as the player can see it.</summary>
public sealed partial class DooberPanel : BaseBehaviour
{
    public const int MAX_DOOBERS = 10;

    public Doober? dooberPrefab;

    /// <summary>Lies above the counters.</summary>
    public SceneObject? dooberContainer;

    /// <summary>The first thing of a request is on its way.</summary>
    public static event Action<string>? dooberAnimationStartedEvent;

    /// <summary>One of them has landed.</summary>
    public static event Action<string>? dooberLandedEvent;

    /// <summary>All of them have.</summary>
    public static event Action<string>? dooberAnimationEndedEvent;

    /// <summary>
    /// Asks the targets below the canvas panel in turn. The first that knows the name and whose
    /// object still exists wins, and null means that there is nowhere to fly.
    /// </summary>
    public static SceneObject? FindDooberTarget(string dooberName)
    {
        foreach (var element in ViewManager.instance.canvasPanel?.Object.GetComponentsBelow<Component>().OfType<IDooberTarget>() ?? [])
        {
            if (element.TryGetDooberTarget(dooberName, out var target) && target.Exists())
                return target;
        }
        return null;
    }

    public void AddDoobers(string dooberName, Sprite? sprite, int amount, SceneObject? originTransform)
    {
        if (FindDooberTarget(dooberName) is { } target)
            StartSteps(AddDoobers(dooberPrefab, dooberName, amount, target, originTransform, doober => doober.SetSprite(sprite)));
        else
            Log.Warning("Cannot add generic doobers; target transform is null.", this);
    }

    private IEnumerator<Wait> AddDoobers(
        Doober? prefab, string dooberName, int numDoobers, SceneObject target, SceneObject? originTransform, Action<Doober> prepare)
    {
        // Ending here raises none of the three events.
        if (!prefab.Exists() || numDoobers < 1 || QualitySettingsHelper.IsLowEndDevice())
            yield break;
        // An amount of 250 flies as 10 sprites, and with a spawnTime of 1 they are launched 0.1
        // seconds apart.
        var count = Math.Min(numDoobers, MAX_DOOBERS);
        var origin = GetPositionRelative(originTransform);
        for (var i = 0; i < count; i++)
        {
            // Asked again before each sprite, so a dialog that opens midway holds back those still
            // to come.
            while (!ViewManager.instance.IsMainCameraActive() || ViewManager.instance.activeDialog != null)
                yield return Wait.NextFrame;
            if (AssetPoolManager.instance.LoadComponentAsset(prefab) is not { } doober)
                continue;
            doober.Object.SetParent(dooberContainer);
            // Comes after SetParent because it may choose another parent, and before Fly because
            // that reads the parent.
            prepare(doober);
            doober.Fly(origin, target, i * prefab.delayBetweenSpawns, () => dooberLandedEvent.Raise(dooberName));
            if (i == 0)
                dooberAnimationStartedEvent.Raise(dooberName);
            if (prefab.spawnTime > 0)
                yield return Wait.Seconds(prefab.spawnTime / count);
        }
        yield return Wait.Seconds(prefab.tweenUpTime);
        dooberAnimationEndedEvent.Raise(dooberName);
    }

    /// <summary>
    /// Takes the middle of the origin through world space into the container's own space. Without
    /// an origin the sprites start at the container's zero point.
    /// </summary>
    private Vector2 GetPositionRelative(SceneObject? from) => from.Exists() ? dooberContainer!.ToLocal(from.ToWorld(from.LocalRect.Center)) : Vector2.Zero;
}
