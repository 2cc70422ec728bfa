using Moonforge.Engine.Drawing;
using Moonforge.Engine.Values;

namespace Moonforge.Hud;

/// <summary>A ring or disc that fills up around its middle. It counts from 0, whatever the minimum is.</summary>
public sealed class RadialProgressBarBehaviour : BaseProgressBarBehaviour
{
    public Image? background;
    public Image? slider;

    public override void ShowProgress(bool show)
    {
        label?.Object.SetActive(show);
        slider?.Object.SetActive(show);
    }

    public void ChangeFillDirection(bool clockwise)
    {
        if (slider.Exists())
            slider.FillClockwise = clockwise;
    }

    protected override void OnCreated()
    {
        if (slider is { Type: ImageType.Filled })
            slider.FillAmount = 0;
        else if (slider.Exists())
            Log.Warning($"Cannot initialize slider; {slider.GetType().Name} type must be {ImageType.Filled}", this);
        base.OnCreated();
    }

    protected override void RefreshSlider()
    {
        if (slider.Exists())
            slider.FillAmount = maxValue > 0 ? (float)(m_currentValue / maxValue).Clamp(0, 1) : 0;
    }
}
