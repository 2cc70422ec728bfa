/*
 * Negates the horizontal scale, so (2, 3) becomes (-2, 3) and a second call turns it back; a
 * missing object is only reported.
 */
using System.Numerics;

namespace Halvix;

public static class TransformUtil
{
    /// <summary>Mirrors an object from left to right.</summary>
    public static void FlipTransformHorizontal(SceneObject? transform, bool suppressDebugLog = false)
    {
        if (transform.Exists())
            transform.LocalScale *= new Vector2(-1, 1);
        else if (!suppressDebugLog)
            Log.Warning("Cannot get flip transform; transform is null.");
    }
}
