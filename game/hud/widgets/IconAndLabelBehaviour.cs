using System.Numerics;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Assets;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>An icon with a text. The icon can pop to draw the eye.</summary>
public class IconAndLabelBehaviour : Component
{
    public Image? icon;
    public Label? label;

    /// <summary>Whether the icon pops at all.</summary>
    public bool tweenIcon;
    public Easing iconTweenType = Easing.OutQuad;

    /// <summary>The scale that it pops to, whatever its own is.</summary>
    public float iconTweenScale = 1;

    /// <summary>Seconds for the way there and back.</summary>
    public float iconTweenTime = 1;

    private Vector2 m_iconOriginalScale;
    private Tween? m_iconTweenDescr;

    public Sprite? iconSprite
    {
        get => icon?.Sprite;
        set => icon?.Sprite = value;
    }

    public Vector2 iconScale
    {
        get => icon?.Object.LocalScale ?? Vector2.Zero;
        set => icon?.Object.LocalScale = value;
    }

    public string labelText
    {
        get => label?.Text ?? "";
        set => label?.Text = value;
    }

    public Color labelColor
    {
        get => label?.Color ?? Color.White;
        set => label?.Color = value;
    }

    public void Populate(Sprite? iconSprite, string labelText)
    {
        this.iconSprite = iconSprite;
        this.labelText = labelText;
    }

    public void TweenIcon()
    {
        if (!tweenIcon || !icon.Exists())
            return;
        EndPop();
        m_iconTweenDescr = Tween.Scale(icon.Object, new Vector2(iconTweenScale), iconTweenTime / 2).Ease(iconTweenType)
            .InRealTime().Repeat(2, comesBack: true).OnDone(EndPop);
    }

    protected override void OnCreated() => m_iconOriginalScale = iconScale;

    private void EndPop()
    {
        if (m_iconTweenDescr == null)
            return;
        m_iconTweenDescr.Cancel();
        m_iconTweenDescr = null;
        iconScale = m_iconOriginalScale;
    }
}
