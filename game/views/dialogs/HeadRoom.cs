using System.Numerics;

namespace Moonforge.Views;

/// <summary>For somebody who stands on a dialog: it makes room above when he would be cut off, as far as there is any below.</summary>
public sealed class HeadRoom : Component
{
    private const float MARGIN = 20;

    private BaseDialog? m_dialog;
    private float m_shift;

    protected override void OnCreated() => m_dialog = Object.GetComponentInParents<BaseDialog>();

    protected override void OnDisabled() => Move(0);

    protected override void OnUpdate()
    {
        if (m_dialog?.root is not { Parent: { } screen } root)
            return;
        var place = root.LocalPosition.Y + m_shift;
        var missingAbove = place + root.ToLocal(Object.ToWorld(new(0, Object.LocalRect.Top))).Y + MARGIN - screen.LocalRect.Top;
        var leftBelow = place + root.LocalRect.Bottom - MARGIN - screen.LocalRect.Bottom;
        Move(Math.Max(0, Math.Min(missingAbove, leftBelow)));
    }

    private void Move(float shift)
    {
        if (shift != m_shift)
            m_dialog?.root.AnchoredPosition += new Vector2(0, m_shift - shift);
        m_shift = shift;
    }
}
