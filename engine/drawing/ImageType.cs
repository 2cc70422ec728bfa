namespace Moonforge.Engine.Drawing;

/// <summary>How an image fits its picture into its rectangle.</summary>
public enum ImageType
{
    /// <summary>Stretched, but the picture's borders keep their width; one without borders is simply stretched.</summary>
    Sliced,

    /// <summary>Stretched as a whole, borders too.</summary>
    Simple,

    /// <summary>Only a part is shown, by the fill amount.</summary>
    Filled,
}
