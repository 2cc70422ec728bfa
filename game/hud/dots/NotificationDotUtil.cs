/*
 * Finds, adds and removes named dots beneath an object and keeps them in a row. No state is held
 * here: whether a dot is there is looked up by name among the scene objects each time.
 * SetNotificationDotVisibility is the way in for changes; it lays the row out again after adding
 * or removing a dot.
 */
using System.Numerics;
using Halvix;
using Moonforge.Content;

namespace Moonforge.Hud;

/// <summary>
/// The coloured dots on buttons and cells. Those of an object stand side by side, red first, from its middle to the left.
/// </summary>
public static class NotificationDotUtil
{
    public const string RED_DOT = "RedDot";
    public const string YELLOW_DOT = "YellowDot";
    public const string GREEN_DOT = "GreenDot";

    public const float DOT_WIDTH = 60;

    /// <summary>
    /// Sets the order of the row; a dot whose name is missing here is never positioned by
    /// RefreshDotPositions.
    /// </summary>
    private static readonly string[] s_order = [RED_DOT, YELLOW_DOT, GREEN_DOT];

    public static SceneObject? FindDot(SceneObject? parent, string notificationDotName)
    {
        if (parent.Exists())
            return SceneObjectUtil.FindChild(parent, notificationDotName, suppressDebugLog: true);
        Log.Warning("Cannot find dot; parent is null");
        return null;
    }

    public static bool HasVisibleNotificationDot(SceneObject? parent, string notificationDotName) =>
        FindDot(parent, notificationDotName) is { ActiveSelf: true };

    /// <summary>Adds or removes a dot.</summary>
    public static SceneObject? SetNotificationDotVisibility(SceneObject? parent, bool visible, string notificationDotName)
    {
        if (!parent.Exists())
        {
            Log.Warning("Cannot set notification dot visibility; parent is null");
            return null;
        }
        var dot = FindDot(parent, notificationDotName);
        // Nothing to change: returns the dot already there, or no dot when none is wanted.
        if (visible == dot.Exists())
            return dot;
        if (visible)
            dot = AddDot(parent, notificationDotName);
        else
            Remove(dot!);
        // Null only if adding failed. After a removal the reference is still set, so the remaining
        // dots close the gap.
        if (dot != null)
            RefreshDotPositions(parent);
        return dot;
    }

    public static void RefreshDotPositions(SceneObject parent)
    {
        var x = 0f;
        foreach (var name in s_order)
        {
            if (FindDot(parent, name) is not { ActiveSelf: true } dot)
                continue;
            // Only active dots take up a place: red and green alone stand at 0 and -60, all three
            // at 0, -60 and -120. The height is kept.
            dot.AnchoredPosition = new Vector2(x, dot.AnchoredPosition.Y);
            x -= DOT_WIDTH;
        }
    }

    private static SceneObject? AddDot(SceneObject parent, string notificationDotName)
    {
        var dot = AssetManager.instance.InstantiateAsset("gui/" + notificationDotName);
        if (dot == null)
        {
            Log.Error($"Could not instantiate {notificationDotName} red dot.");
            return null;
        }
        SceneObjectUtil.AttachChild(parent, dot);
        dot.SetActive(true);
        dot.AnchoredPosition = Vector2.Zero;
        return dot;
    }

    private static void Remove(SceneObject dot)
    {
        // Switched off first, so that the layout that follows passes over it even if it can still
        // be found.
        dot.SetActive(false);
        dot.Destroy();
    }
}
