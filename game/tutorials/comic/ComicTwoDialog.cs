namespace Moonforge.Tutorials;

/// <summary>The pages lie beside each other.</summary>
public sealed class ComicTwoDialog : ComicDialog;
