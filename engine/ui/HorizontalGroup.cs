namespace Moonforge.Engine.UI;

/// <summary>Puts its children side by side, from the left.</summary>
public sealed class HorizontalGroup() : LineGroup(mainAxis: 0);
