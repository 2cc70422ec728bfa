namespace Moonforge.Engine.UI;

/// <summary>Puts its children below each other, from the top.</summary>
public sealed class VerticalGroup() : LineGroup(mainAxis: 1);
