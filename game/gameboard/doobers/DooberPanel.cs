using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Views;

namespace Moonforge.Board;

/// <summary>Lets what was earned fly to its counter.</summary>
public sealed class DooberPanel : BaseBehaviour
{
    public const int MAX_DOOBERS = 10;
    private const string DOOBER = "Doober";

    /// <summary>The first thing of a request is on its way.</summary>
    public static event Action<string>? dooberAnimationStartedEvent;

    /// <summary>The last one has landed.</summary>
    public static event Action<string>? dooberAnimationEndedEvent;

    public void AddDoobers(string dooberName, Sprite? sprite, int amount, SceneObject? originTransform)
    {
        if (FindDooberTarget(dooberName) is { } target)
            StartSteps(Fly(dooberName, sprite, amount, target, GetPositionRelative(originTransform)));
        else
            Log.Warning("Cannot add generic doobers; target transform is null.", this);
    }

    public static SceneObject? FindDooberTarget(string dooberName)
    {
        foreach (var element in ViewManager.instance.canvasPanel?.Object.GetComponentsBelow<Component>().OfType<IDooberTarget>() ?? [])
        {
            if (element.TryGetDooberTarget(dooberName, out var target) && target.Exists())
                return target;
        }
        return null;
    }

    private Vector2 GetPositionRelative(SceneObject? from) => from.Exists() ? Object.ToLocal(from.ToWorld(from.LocalRect.Center)) : Vector2.Zero;

    private IEnumerator<Wait> Fly(string dooberName, Sprite? sprite, int amount, SceneObject target, Vector2 origin)
    {
        if (amount < 1 || QualitySettingsHelper.IsLowEndDevice())
            yield break;
        var count = Math.Min(amount, MAX_DOOBERS);
        dooberAnimationStartedEvent.Raise(dooberName);
        var last = 0f;
        for (var i = 0; i < count; i++)
        {
            if (AssetPoolManager.instance.LoadAsset(DOOBER)?.GetComponent<Doober>() is not { } doober)
                yield break;
            last = doober.spreadTime + doober.flightTime;
            Send(doober, sprite, origin, target);
            yield return Wait.Seconds(doober.spawnTime / count);
        }
        yield return Wait.Seconds(last);
        dooberAnimationEndedEvent.Raise(dooberName);
    }

    private void Send(Doober doober, Sprite? sprite, Vector2 origin, SceneObject target)
    {
        var thing = doober.Object;
        thing.SetParent(Object);
        doober.image?.Sprite = sprite ?? doober.image.Sprite;
        thing.LocalPosition = origin;
        thing.LocalRotation = Random(doober.initialRotation);
        thing.LocalScale = Vector2.One;
        var spread = origin + new Vector2(Random(doober.randomSpawnRange), Random(doober.randomSpawnRange));
        Tween.Rotate(thing, 0, doober.flightTime).Ease(Easing.InExpo);
        Tween.Move(thing, spread, doober.spreadTime).Ease(Easing.OutCubic)
            .OnDone(() => Tween.Move(thing, GetPositionRelative(target), doober.flightTime).Ease(Easing.InCubic)
                .OnDone(() => AssetPoolManager.instance.ReleaseAsset(thing)));
    }

    private static float Random(float range) => RandomSource.Range(-range, range);
}
