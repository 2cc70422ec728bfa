using System.Numerics;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;
using Moonforge.Engine.Scene;
using Moonforge.Engine.Text;
using Moonforge.Engine.Time;
using Moonforge.Engine.Values;

namespace Moonforge.Engine.UI;

/// <summary>
/// Something that the player can use, and that can be locked, alone or with the groups around it. It gives way while it
/// is pressed, and its image can look different while it is pressed or locked. A new control adds what it does.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerExit
{
    /// <summary>Seconds from resting to pressed, and back.</summary>
    private const float PressTime = 0.06f;
    private const float PressedScale = 0.97f;

    /// <summary>The text on the control, if it takes part in the looks.</summary>
    public Label? Label;

    private StandIn<Sprite?> _sprite;
    private StandIn<Color> _color;
    private StandIn<Color> _textColor;
    private bool _isPressed;

    // The shortest tap is seen too: the control goes all the way down before it comes up.
    private bool _isSinking;
    private float _depth;
    private bool _looksDifferent;

    /// <summary>The control's own lock; see <see cref="IsUsable"/>.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether it moves under the finger.</summary>
    public bool GivesWay { get; set; } = true;

    /// <summary>How many units lower it is then.</summary>
    public float PressDepth { get; set; } = 8;

    /// <summary>Shows the control pressed and so much lower; what stands on it goes along.</summary>
    public Sprite? PressedSprite { get; set; }

    /// <summary>Shown while the control is locked.</summary>
    public Sprite? LockedSprite { get; set; }

    public Color? PressedColor { get; set; }

    public Color? LockedColor { get; set; }

    public Color? LockedTextColor { get; set; }

    /// <summary>Not locked itself, nor by a group around it.</summary>
    public bool IsUsable
    {
        get
        {
            if (!Interactable || !IsActiveAndEnabled)
                return false;
            for (var at = Object; at != null; at = at.Parent)
            {
                if (at.GetComponent<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            }
            return true;
        }
    }

    public virtual void OnPointerDown(PointerEvent pointer) => _isPressed = _isSinking = IsUsable;

    public virtual void OnPointerUp(PointerEvent pointer) => _isPressed = false;

    public virtual void OnPointerExit(PointerEvent pointer) => _isPressed = false;

    protected internal override void OnAnimate()
    {
        var isDown = _isPressed || _isSinking;
        if (isDown || _depth > 0)
            Move(isDown);
        // Only those that would show it ask all the time whether they are locked.
        var isLocked = (LockedSprite != null || LockedColor != null) && !IsUsable;
        if (isDown || isLocked || _looksDifferent)
            ShowState(isDown, isLocked);
        _looksDifferent = isDown || isLocked;
    }

    protected internal override void OnDisabled()
    {
        _isPressed = _isSinking = false;
        _depth = 0;
        Object.Give = Matrix3x2.Identity;
        if (PressedSprite != null)
            ShiftChildren(0);
    }

    private void Move(bool isDown)
    {
        var step = Clock.UnscaledDeltaTime / PressTime;
        _depth = isDown ? MathF.Min(_depth + step, 1) : MathF.Max(_depth - step, 0);
        _isSinking &= _depth < 1;
        if (!GivesWay)
            return;
        var way = PressedSprite == null ? PressDepth * _depth : 0;
        Object.Give = Matrix3x2.CreateScale(1 + (PressedScale - 1) * _depth, Object.LocalRect.Center)
            * Matrix3x2.CreateTranslation(0, -way);
        if (PressedSprite != null)
            ShiftChildren(isDown ? PressDepth : 0);
    }

    private void ShiftChildren(float way)
    {
        foreach (var child in Object.Children)
            child.Give = Matrix3x2.CreateTranslation(0, -way);
    }

    private void ShowState(bool isDown, bool isLocked)
    {
        if (Label != null)
            Label.Color = _textColor.Choose(Label.Color, isLocked && LockedTextColor != null, LockedTextColor ?? default);
        if (Object.GetComponent<Image>() is not { } image)
            return;
        var sprite = isLocked ? LockedSprite : isDown ? PressedSprite : null;
        var color = isLocked ? LockedColor : isDown ? PressedColor : null;
        image.Sprite = _sprite.Choose(image.Sprite, sprite != null, sprite);
        image.Color = _color.Choose(image.Color, color != null, color ?? default);
    }
}
