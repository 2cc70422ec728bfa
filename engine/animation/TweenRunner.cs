using Moonforge.Engine.Logging;
using Moonforge.Engine.Scene;

namespace Moonforge.Engine.Animation;

/// <summary>Moves all tweens on, once a frame and in the order in which they were made.</summary>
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
        // One that is made by a callback shows its start in this frame too.
        for (var i = 0; i < s_tweens.Count; i++)
            Advance(s_tweens[i]);
        s_tweens.RemoveAll(static tween => tween.IsOver);
    }

    public static void Reset() => s_tweens.Clear();

    private static void Advance(Tween tween)
    {
        try
        {
            tween.Advance();
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            tween.Cancel();
        }
    }
}
