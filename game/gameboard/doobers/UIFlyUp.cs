/*
 * Shows a pooled label that rises and fades, and gives it back to the pool by itself. Both static
 * methods get a placed copy from Create. The first then runs a tween that calls Rise until the
 * label is released, while the second sets a trigger on the animator and releases after a fixed
 * time. The AssetPool methods reset the label and cancel its tweens, so that one use doesn't run
 * into the next.
 */
using System.Numerics;
using Halvix;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Board;

/// <summary>A short text that rises and fades: what a purchase or a sale has just brought.</summary>
public sealed class UIFlyUp : BaseBehaviour, IAssetPoolable
{
    private const string FLY_UP = "FlyUp";
    /// <summary>
    /// Seconds until CreateAndAttachBonus2 gives the label back. Nothing there asks whether the
    /// animation has ended, so it has to fit into this time.
    /// </summary>
    private const float FLY_UP_TIME = 3;

    public Label? textLabel;
    public Image? icon;
    public SceneObject? containerTransform;
    public CanvasGroup? alphaCanvasGroup;

    /// <summary>For labels that a state table moves.</summary>
    public Animator? animator;
    public float animationTime = 1.2f;

    /// <summary>The whole way.</summary>
    public Vector2 delta = new(0, 140);

    /// <summary>
    /// The label returns to the pool when its tween is done, so a caller that keeps the result
    /// longer may hold a copy already in use elsewhere.
    /// </summary>
    public static UIFlyUp? CreateAndAttachBonus(SceneObject? parent, Options options, string prefabName)
    {
        var flyUp = Create(parent, prefabName);
        flyUp?.Animate(options);
        return flyUp;
    }

    /// <summary>The same for a label with an animator of its own.</summary>
    public static UIFlyUp? CreateAndAttachBonus2(SceneObject? parent, Options options, string prefabName)
    {
        var flyUp = Create(parent, prefabName);
        flyUp?.Show(options);
        flyUp?.animator?.SetTrigger(FLY_UP);
        AssetPoolManager.instance.ReleaseAsset(flyUp?.Object, FLY_UP_TIME);
        return flyUp;
    }

    public void Animate(Options? options)
    {
        if (options == null)
        {
            Log.Warning("Options are null.", this);
            return;
        }
        Show(options);
        // Show has already put the label at its start, so it is visible there while the delay
        // runs.
        Tween.Value(Object, 0, 1, animationTime, value => Rise(options.offset, value)).Ease(Easing.Linear).Delay(options.delay)
            .OnDone(() => AssetPoolManager.instance.ReleaseAsset(Object));
    }

    /// <summary>
    /// A finished run leaves the label at the top with an opacity of 0, and this brings back the
    /// start.
    /// </summary>
    public void AssetPoolAwake() => Rise(Vector2.Zero, 0);

    public void AssetPoolStart() { }

    public void AssetPoolRelease() => Tween.CancelAll(Object);

    private static UIFlyUp? Create(SceneObject? parent, string prefabName)
    {
        if (string.IsNullOrEmpty(prefabName))
        {
            Log.Warning("Prefab name is null or empty.");
            return null;
        }
        if (AssetPoolManager.instance.LoadAsset(prefabName) is not { } copy)
            return null;
        copy.SetParent(parent);
        // Position and scale are relative to the parent, so they are set after it.
        copy.AnchoredPosition = Vector2.Zero;
        copy.LocalScale = Vector2.One;
        var flyUp = copy.GetComponent<UIFlyUp>();
        if (flyUp == null)
            Log.Warning($"Prefab is missing {nameof(UIFlyUp)} component.");
        return flyUp;
    }

    private void Show(Options options)
    {
        textLabel?.Text = options.text;
        textLabel?.Color = options.textColor;
        // A reused copy may still have the icon of its last use, so it is switched off when there
        // is none.
        icon?.Object.SetActive(options.iconSprite != null);
        icon?.Sprite = options.iconSprite;
        Rise(options.offset, 0);
    }

    private void Rise(Vector2 offset, float value)
    {
        // With the default delta, a value of 0.5 gives 70 above the offset at half opacity. On a
        // low-end device the label rises but stays opaque.
        containerTransform?.LocalPosition = offset + value * delta;
        alphaCanvasGroup?.Alpha = QualitySettingsHelper.IsLowEndDevice() ? 1 : 1 - value;
    }

    public sealed class Options
    {
        public required string text;
        public Color textColor = Color.White;
        public Sprite? iconSprite;
        public float delay;
        /// <summary>
        /// Shifts the whole way, its start as well as its end.
        /// </summary>
        public Vector2 offset;
    }
}
