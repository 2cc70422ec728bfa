using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>
/// Lets a button look locked while its price is too high. It can be pressed all the same, since it has to say what is
/// missing. A price that comes within reach makes the button swell a little.
/// </summary>
public sealed class PriceLook : Component
{
    private const float SWOLLEN = 1.06f;
    private const float SWELL_TIME = 0.12f;

    private (Sprite? Sprite, Sprite? PressedSprite, Color TextColor)? m_usual;

    public bool isTooDear { get; private set; }

    public void Show(bool isTooDear)
    {
        if (isTooDear == this.isTooDear || GetComponent<Button>() is not { } button || GetComponent<Image>() is not { } image)
            return;
        this.isTooDear = isTooDear;
        m_usual ??= (button.UsualSprite, button.PressedSprite, button.Label?.Color ?? Color.White);
        (image.Sprite, button.PressedSprite, var textColor) = isTooDear
            ? (button.LockedSprite, SpriteLibrary.Find(button.LockedSprite?.Name + "Pressed"), button.LockedTextColor ?? Color.White)
            : m_usual.Value;
        foreach (var label in Object.GetComponentsBelow<Label>(includeInactive: true))
            label.Color = textColor;
        if (!isTooDear && Object.ActiveInTree)
            Tween.Scale(Object, new Vector2(SWOLLEN), SWELL_TIME).Repeat(2, comesBack: true);
    }
}
