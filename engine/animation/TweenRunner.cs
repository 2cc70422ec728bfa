using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Animation;

/// <summary>Moves all tweens on, once a frame and in the order they were made.</summary>
internal static class TweenRunner
{
    private static readonly List<Tween> s_tweens = [];

    public static void Add(Tween tween) => s_tweens.Add(tween);

    public static void CancelAll(SceneObject sceneObject)
    {
        foreach (var tween in s_tweens)
        {
            if (tween.Belongs(sceneObject))
                tween.Cancel();
        }
    }

    public static void RunFrame()
    {
        // What is made meanwhile starts in the next frame.
        var count = s_tweens.Count;
        for (var i = 0; i < count; i++)
        {
            try
            {
                s_tweens[i].Advance();
            }
            catch (Exception failure)
            {
                Log.Exception(failure);
                s_tweens[i].Cancel();
            }
        }
        s_tweens.RemoveAll(tween => tween.IsOver);
    }

    public static void Reset() => s_tweens.Clear();
}
