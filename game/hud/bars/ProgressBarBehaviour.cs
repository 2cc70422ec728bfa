using System.Numerics;
using Moonforge.Engine.Drawing;
using Moonforge.Engine.UI;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>A straight bar, with an optional marker at the edge of its fill.</summary>
public class ProgressBarBehaviour : BaseProgressBarBehaviour
{
    public Slider? slider;

    /// <summary>Off: a bar of whole numbers also moves in whole steps.</summary>
    public bool smoothTween = true;

    public Image? marker;

    private bool isStepping => wholeNumbers && !smoothTween;

    public override void ShowProgress(bool show)
    {
        label?.Object.SetActive(show);
        slider?.Object.SetActive(show);
    }

    protected override void OnCreated()
    {
        if (slider.Exists())
        {
            slider.Interactable = false;
            slider.Minimum = 0;
            slider.Maximum = 1;
            slider.WholeNumbers = isStepping;
        }
        base.OnCreated();
    }

    protected override void UpdateCurrentValue(double dampedValue)
    {
        if (isStepping)
            dampedValue = m_currentValue < tweenValue ? Math.Ceiling(dampedValue) : Math.Floor(dampedValue);
        base.UpdateCurrentValue(dampedValue);
    }

    protected override void RefreshSlider()
    {
        if (!slider.Exists())
            return;
        slider.Value = GetFraction(m_currentValue).Clamp(0, 1);
        if (marker.Exists() && slider.Fill.Exists())
            MoveMarker(marker.Object, slider.Fill);
    }

    private void MoveMarker(SceneObject target, SceneObject filled)
    {
        var rect = filled.LocalRect;
        var place = target.Position;
        switch (slider!.Direction)
        {
            case Direction.LeftToRight: place.X = filled.ToWorld(new Vector2(rect.Right, 0)).X; break;
            case Direction.RightToLeft: place.X = filled.ToWorld(new Vector2(rect.Left, 0)).X; break;
            case Direction.BottomToTop: place.Y = filled.ToWorld(new Vector2(0, rect.Top)).Y; break;
            case Direction.TopToBottom: place.Y = filled.ToWorld(new Vector2(0, rect.Bottom)).Y; break;
        }
        target.Position = place;
    }
}
