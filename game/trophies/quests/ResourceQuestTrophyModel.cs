namespace Moonforge.Trophies;

/// <summary>The record of a quest that was made for one resource.</summary>
public class ResourceQuestTrophyModel : BaseTrophyModel
{
    public string? resourceName;
}
