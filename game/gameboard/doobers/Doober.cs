using System.Numerics;
using Moonforge.Content;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;

namespace Moonforge.Board;

/// <summary>A thing that flies to a counter. It first moves aside a little, so that several can be told apart.</summary>
public class Doober : Component
{
    public Image? image;

    /// <summary>Seconds over which all things of a request set off.</summary>
    public float spawnTime = 1;

    /// <summary>Seconds that each further one waits longer than the one before.</summary>
    public float delayBetweenSpawns;

    /// <summary>Seconds before it turns upright and leaves.</summary>
    public float tweenDelay;

    /// <summary>Seconds of the way.</summary>
    public float tweenUpTime = 1.2f;

    /// <summary>Seconds in which it moves aside.</summary>
    public float tweenToPositionTime = 0.2f;

    /// <summary>In degrees, to either side.</summary>
    public float initialRotation = 45;

    /// <summary>How far it moves aside, in each direction.</summary>
    public float randomSpawnRange = 100;

    public Easing flightEasing = Easing.InCubic;

    /// <summary>Its way to the target; whoever takes it away keeps it from being paused.</summary>
    public Tween? moveTween { get; set; }

    public void SetSprite(Sprite? sprite) => image?.Sprite = sprite ?? image.Sprite;

    /// <summary>Sets off from a place in its parent. A target that moves meanwhile is followed.</summary>
    public virtual void Fly(Vector2 origin, SceneObject target, float delay, Action onLanded)
    {
        Object.LocalPosition = origin;
        Object.LocalRotation = Random(initialRotation);
        var aside = origin + new Vector2(Random(randomSpawnRange), Random(randomSpawnRange));
        var end = aside;
        Tween.Rotate(Object, 0, tweenUpTime).Ease(Easing.InExpo).Delay(tweenDelay);
        Tween.Move(Object, aside, tweenToPositionTime).Ease(Easing.OutCubic);
        moveTween = Tween.Value(Object, 0, 1, tweenUpTime, MoveOn).Ease(flightEasing).Delay(tweenDelay + tweenToPositionTime + delay)
            .OnDone(onLanded).OnDone(Land);

        void MoveOn(float share)
        {
            if (target.Exists())
                end = Object.Parent!.ToLocal(target.ToWorld(target.LocalRect.Center));
            Object.LocalPosition = Vector2.Lerp(aside, end, share);
        }
    }

    protected virtual void Land() => AssetPoolManager.instance.ReleaseAsset(Object);

    private static float Random(float range) => RandomSource.Range(-range, range);
}
