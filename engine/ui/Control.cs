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
/// is pressed, shakes when it is locked, and its image can look different then. A new control adds what it does.
/// </summary>
public abstract class Control : Component, IPointerDown, IPointerUp, IPointerExit
{
    private const float PressedScale = 0.97f;

    /// <summary>How many units to the side a locked control shakes.</summary>
    private const float ShakeWidth = 9;

    /// <summary>Seconds until a finger on a flat control is no longer taken for one that is about to scroll.</summary>
    private const float ScrollPatience = 0.08f;

    /// <summary>Seconds in which a tap more is taken for one too many, not for a wish.</summary>
    private const double DoubleTapTime = 0.5;

    /// <summary>The text on the control, if it takes part in the looks.</summary>
    public Label? Label;

    private StandIn<Sprite?> _sprite;
    private StandIn<Color> _color;
    private StandIn<Color> _textColor;
    private PressMotion _motion;
    private bool _isPressed;
    private float _patience;
    private double _lastUse = double.MinValue;
    private bool _looksDifferent;

    /// <summary>A control has given way under the finger.</summary>
    public static event Action<Control>? Sank;

    /// <summary>A locked control was tapped.</summary>
    public static event Action<Control>? Refused;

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

    public Color? LockedColor { get; set; }

    public Color? LockedTextColor { get; set; }

    /// <summary>What the image shows while the control is neither pressed nor locked.</summary>
    public Sprite? UsualSprite => _sprite.OwnOf(Object.GetComponent<Image>()?.Sprite);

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

    public virtual void OnPointerDown(PointerEvent pointer)
    {
        _isPressed = IsUsable;
        if (!_isPressed)
            return;
        // A finger that scrolls comes down on a row or a card, seldom on what is raised.
        _patience = PressedSprite == null && Object.Parent?.GetComponentInParents<IDrag>() != null ? ScrollPatience : 0;
        if (_patience == 0)
            Sink();
    }

    public virtual void OnPointerUp(PointerEvent pointer)
    {
        if (_patience > 0 && Vector2.Distance(pointer.Position, pointer.PressPosition) < Pointer.DragThreshold)
            Sink();
        if (_isPressed)
            _lastUse = Clock.RealTime;
        Release();
    }

    public virtual void OnPointerExit(PointerEvent pointer) => Release();

    protected internal override void OnAnimate()
    {
        if (_patience > 0)
            Wait();
        if (_motion.IsMoving)
            Move();
        // Only those that would show it ask all the time whether they are locked.
        var isLocked = (LockedSprite != null || LockedColor != null) && !IsUsable;
        if (_motion.IsDown || isLocked || _looksDifferent)
            ShowState(_motion.IsDown, isLocked);
        _looksDifferent = _motion.IsDown || isLocked;
    }

    protected internal override void OnDisabled()
    {
        Release();
        _motion = default;
        Object.Give = Matrix3x2.Identity;
        if (PressedSprite != null)
            ShiftChildren(0);
    }

    /// <summary>Forgets who listens.</summary>
    internal static void Reset() => Sank = Refused = null;

    /// <summary>Answers a tap on the locked control, unless it was in use a moment ago.</summary>
    protected void Refuse()
    {
        if (!GivesWay || Clock.RealTime - _lastUse < DoubleTapTime)
            return;
        _motion.Shake();
        Refused.Raise(this);
    }

    private void Wait()
    {
        _patience -= Clock.UnscaledDeltaTime;
        if (_patience <= 0)
            Sink();
    }

    private void Sink()
    {
        _patience = 0;
        _motion.Sink();
        if (GivesWay)
            Sank.Raise(this);
    }

    private void Release()
    {
        _isPressed = false;
        _patience = 0;
    }

    private void Move()
    {
        _motion.Advance(Clock.UnscaledDeltaTime, _isPressed);
        if (!GivesWay)
            return;
        var way = PressedSprite == null ? PressDepth * _motion.Depth : 0;
        Object.Give = Matrix3x2.CreateScale(1 + (PressedScale - 1) * _motion.Depth, Object.LocalRect.Center)
            * Matrix3x2.CreateTranslation(ShakeWidth * _motion.Sway, -way);
        if (PressedSprite != null)
            ShiftChildren(PressDepth * (_motion.IsDown ? 1 : MathF.Min(_motion.Depth, 0)));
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
        var color = isLocked ? LockedColor : null;
        image.Sprite = _sprite.Choose(image.Sprite, sprite != null, sprite);
        image.Color = _color.Choose(image.Color, color != null, color ?? default);
    }
}
