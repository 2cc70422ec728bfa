namespace Moonforge.Engine.UI;

/// <summary>
/// A component that knows how large it wants to be. Layout asks for widths first, then sets them, then asks for
/// heights: a text is as high as its lines at the width it got.
/// </summary>
public interface ISized
{
    float PreferredWidth { get; }

    float PreferredHeight { get; }
}
