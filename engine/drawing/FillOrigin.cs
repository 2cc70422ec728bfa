namespace Moonforge.Engine.Drawing;

/// <summary>Where a filled image begins.</summary>
public enum FillOrigin
{
    /// <summary>Left or bottom; radial ones begin at the top.</summary>
    Default,

    Left,
    Right,
    Bottom,
    Top,
}
