namespace Moonforge.Engine.Text;

/// <summary>A text put into lines, ready to be drawn until something about it changes. In units.</summary>
internal sealed class TextLayout(float fontSize, TextSize size, TextRun[] runs, float[]? lineWidths = null) : IDisposable
{
    private const float HalfCapital = 0.357f;
    private const float Icon = 1.1f;

    public float FontSize => fontSize;

    public TextRun[] Runs => runs;

    public float Height => size.Height(fontSize);

    /// <summary>The height of a picture among letters of some size.</summary>
    public static float IconSize(float fontSize) => Icon * fontSize;

    public float WidthOf(int line) => lineWidths?[line] ?? size.Width;

    /// <summary>The middle of a line, below the top of the text.</summary>
    public float MiddleOf(int line) => TextSize.TopOf(line, fontSize) + TextSize.MiddleOf(fontSize);

    /// <summary>From the middle of a line down to the foot of its letters, so that capitals and figures stand in its middle.</summary>
    public float Rise => HalfCapital * fontSize;

    public void Dispose()
    {
        foreach (var run in runs)
            run.Dispose();
    }
}
