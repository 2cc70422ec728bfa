namespace Moonforge.Engine.Drawing;

/// <summary>How a filled image grows.</summary>
public enum FillMethod
{
    /// <summary>From the left or right side.</summary>
    Horizontal,

    /// <summary>From the lower or upper side.</summary>
    Vertical,

    /// <summary>Around the middle, beginning at a side.</summary>
    Radial,
}
