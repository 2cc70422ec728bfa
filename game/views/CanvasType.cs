namespace Moonforge.Views;

/// <summary>The orientation of a build. Its name is the suffix of templates that exist for one orientation only.</summary>
public enum CanvasType
{
    None,
    Portrait,
    Landscape,
}
