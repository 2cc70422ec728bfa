using Moonforge.Engine.Animation;
using Moonforge.Engine.Drawing;

namespace Moonforge.Hud;

/// <summary>A band of light that sweeps over the image or the figure on its object a few times, rests, and sweeps again.</summary>
public sealed class Shiny_Reflect : Component
{
    /// <summary>Off: the band stays as it is.</summary>
    public bool ActiveChange = true;

    /// <summary>The band's width as a fraction of the picture's.</summary>
    public float LightSize = 0.5f;

    public float AnimationSpeedReduction = 3;
    public float Intensity = 1;

    /// <summary>Where a sweep begins and ends: 0 is the left edge of the picture, 1 the right one.</summary>
    public float CurveBottonLimit = -0.5f;
    public float CurveTopLimit = 1.2f;

    /// <summary>Counted like the way of the band, so that it lasts shorter the faster it is.</summary>
    public float TimeBeetwenCycles = 1.2f;
    public float Cycles = 2;

    private List<Image> m_images = [];
    private float actualCurveTime;
    private float actualTimeBetweenCycles;
    private int actualCycles;

    /// <summary>Moves the band on by one frame more; for animation events.</summary>
    public void CallUpdate() => OnUpdate();

    protected override void OnCreated()
    {
        m_images = GetComponent<Figure>() != null ? Object.GetComponentsBelow<Image>(includeInactive: true)
            : GetComponent<Image>() is { } image ? [image]
            : [];
        actualCurveTime = CurveBottonLimit;
    }

    protected override void OnUpdate()
    {
        Sweep(Clock.DeltaTime * AnimationSpeedReduction);
        if (!ActiveChange)
            return;
        foreach (var image in m_images)
        {
            image.Shine = Intensity;
            image.ShinePosition = actualCurveTime;
            image.ShineWidth = LightSize;
        }
    }

    protected override void OnDisabled() => m_images.ForEach(image => image.Shine = 0);

    private void Sweep(float way)
    {
        if (actualCycles < Cycles)
        {
            actualCurveTime += way;
            if (actualCurveTime < CurveTopLimit)
                return;
            actualCurveTime = CurveBottonLimit;
            actualCycles++;
            return;
        }
        actualTimeBetweenCycles += way;
        if (actualTimeBetweenCycles < TimeBeetwenCycles)
            return;
        actualTimeBetweenCycles = 0;
        actualCycles = 0;
    }
}
