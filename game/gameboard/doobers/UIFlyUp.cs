using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Board;

/// <summary>A short text that rises and fades: what a purchase or a sale has just brought.</summary>
public sealed class UIFlyUp : BaseBehaviour
{
    public Label? textLabel;
    public Image? icon;
    public SceneObject? containerTransform;
    public CanvasGroup? alphaCanvasGroup;
    public float animationTime = 1.2f;

    /// <summary>The whole way.</summary>
    public Vector2 delta = new(0, 140);

    public static UIFlyUp? CreateAndAttachBonus(SceneObject? parent, Options options, string prefabName)
    {
        if (string.IsNullOrEmpty(prefabName))
        {
            Log.Warning("Prefab name is null or empty.");
            return null;
        }
        if (AssetPoolManager.instance.LoadAsset(prefabName) is not { } copy)
            return null;
        copy.SetParent(parent);
        copy.AnchoredPosition = Vector2.Zero;
        copy.LocalScale = Vector2.One;
        var flyUp = copy.GetComponent<UIFlyUp>();
        if (flyUp != null)
            flyUp.Animate(options);
        else
            Log.Warning($"Prefab is missing {nameof(UIFlyUp)} component.");
        return flyUp;
    }

    public void Animate(Options options)
    {
        textLabel?.Text = options.text;
        textLabel?.Color = options.textColor;
        SetActive(icon, options.iconSprite != null, suppressDebugLog: true);
        icon?.Sprite = options.iconSprite;
        Move(options, 0);
        Tween.Value(Object, 0, 1, animationTime, value => Move(options, value)).Ease(Easing.Linear).Delay(options.delay)
            .OnDone(() => AssetPoolManager.instance.ReleaseAsset(Object));
    }

    private void Move(Options options, float value)
    {
        containerTransform?.LocalPosition = options.offset + value * delta;
        alphaCanvasGroup?.Alpha = 1 - value * value;
    }

    public sealed class Options
    {
        public required string text;
        public Color textColor = Color.White;
        public Sprite? iconSprite;
        public float delay;
        public Vector2 offset;
    }
}
