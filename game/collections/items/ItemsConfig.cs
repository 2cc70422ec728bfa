namespace Moonforge.Collections;

/// <summary>All items that there are.</summary>
public class ItemsConfig
{
    public List<ItemConfig>? items;
}
