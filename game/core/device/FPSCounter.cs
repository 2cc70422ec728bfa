using Moonforge.Engine.Drawing;
using Moonforge.Engine.Text;
using Moonforge.Engine.Values;

namespace Halvix;

/// <summary>Shows at the top of the screen how long frames take.</summary>
public sealed class FPSCounter : Component
{
    public const string SETTING = "FPSCounter";
    private const double PERIOD = 0.25;

    private Label m_label = null!;
    private double m_snapshotTime;
    private int m_snapshotFrame;

    protected override void OnEnabled()
    {
        var canvas = new SceneObject(nameof(FPSCounter)).AddComponent<Canvas>();
        canvas.FillsDisplay = true;
        canvas.Order = int.MaxValue;
        m_label = new SceneObject("Text", canvas.Object).AddComponent<Label>();
        m_label.TakesPointers = false;
        m_label.Object.Fill();
        m_label.Alignment = Alignment.Top;
        m_label.FontSize = Display.Size.Y * 0.02f;
    }

    protected override void OnDisabled() => m_label.Object.Parent!.Destroy();

    protected override void OnUpdate()
    {
        var elapsed = Clock.RealTime - m_snapshotTime;
        if (elapsed < PERIOD)
            return;
        var seconds = elapsed / Math.Max(1, Clock.FrameCount - m_snapshotFrame);
        m_label.Text = FormattableString.Invariant($"{seconds * 1000:0.0} ms ({1 / seconds:0.} fps)");
        m_label.Color = 1 / seconds >= 30 ? new Color(0.3f, 0.4f, 1) : new Color(1, 0.2f, 0.2f);
        (m_snapshotTime, m_snapshotFrame) = (Clock.RealTime, Clock.FrameCount);
    }
}
