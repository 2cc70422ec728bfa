namespace Moonforge.Prestige;

/// <summary>What the keys of the homebase's texts and templates are made of.</summary>
public static class HomebaseTags
{
    public const string HOMEBASE_PREFIX = "Homebase_";
    public const string PREFAB_SUFIX = "_prefab";
}
