using System.Numerics;
using Moonforge.Content;
using Moonforge.Core;
using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.Input;

namespace Moonforge.Tutorials;

/// <summary>A hand that shows where to tap. At the edge of the window it shows the way, and takes taps itself.</summary>
public sealed class TutorialUIPointer : BaseBehaviour, IWheel
{
    private const float TWEEN_ROTATE_TIME = 0.13f;

    public Canvas? canvas;
    public Animator? animator;

    /// <summary>The hand.</summary>
    public SceneObject? image;

    /// <summary>Takes the taps, where there is nothing below it to be tapped.</summary>
    public SceneObject? tapArea;

    private Tween? m_turning;

    /// <summary>The pointer was tapped.</summary>
    public event Action<TutorialUIPointer>? onPointerClick;

    public bool isPointingUp { get; private set; }

    /// <summary>A new pointer, on an object.</summary>
    public static TutorialUIPointer? Create(string prefabName, SceneObject parent)
    {
        var pointer = PrefabManager.instance.AddChildPrefab(parent, prefabName)?.GetComponent<TutorialUIPointer>();
        pointer?.PointAt(parent);
        return pointer;
    }

    /// <summary>Lies on a target, and on the target's layer.</summary>
    public void PointAt(SceneObject target)
    {
        if (Object.Parent != target)
            Object.SetParent(target);
        Object.LocalPosition = default;
        Object.LocalScale = Vector2.One;
        var ground = target.GetComponentInParents<Canvas>();
        while (ground is { IsSorted: false })
            ground = ground.Object.Parent!.GetComponentInParents<Canvas>();
        canvas?.SortingLayer = ground?.SortingLayer ?? canvas.SortingLayer;
        SetActive(true);
    }

    /// <summary>From below, or from above as usual.</summary>
    public void SetPointingUp(bool up)
    {
        if (up == isPointingUp || m_turning is { IsOver: false } || !image.Exists())
            return;
        isPointingUp = up;
        image.LocalRotation = up ? 0 : -180;
        m_turning = Tween.Rotate(image, up ? -180 : -360, TWEEN_ROTATE_TIME);
    }

    public void SetVisible(bool visible) => image?.SetActive(visible);

    /// <summary>Shows the way to something out of view.</summary>
    public void ShowWay(bool up)
    {
        SetActive(true);
        tapArea?.SetActive(true);
        animator?.Play("Away");
        SetPointingUp(up);
    }

    public void SetOnClick(Action<TutorialUIPointer>? onClick) => onPointerClick = onClick ?? onPointerClick;

    public void OnClick() => onPointerClick.Raise(this);

    /// <summary>What lies below it can't hear the wheel.</summary>
    void IWheel.OnWheel(PointerEvent pointer)
    {
        if (pointer.Wheel.Y > 0 == isPointingUp)
            OnClick();
    }
}
