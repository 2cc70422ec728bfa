namespace Moonforge.Engine.Text;

/// <summary>How much room a text takes in letters of some size.</summary>
/// <param name="Width">Of the longest line.</param>
/// <param name="Lines">How many lines there are.</param>
/// <param name="IsWhole">Whether no word is broken and nothing left out.</param>
internal readonly record struct TextSize(float Width, int Lines, bool IsWhole)
{
    private const float FirstLine = 1.2f;
    private const float NextLine = 1.34f;

    public float Height(float fontSize) => Lines == 0 ? 0 : TopOf(Lines - 1, fontSize) + FirstLine * fontSize;

    public static float TopOf(int line, float fontSize) => line * NextLine * fontSize;

    /// <summary>The middle of a line, below its top. Capitals and figures stand there.</summary>
    public static float MiddleOf(float fontSize) => FirstLine / 2 * fontSize;
}
