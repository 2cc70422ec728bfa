namespace Moonforge.Trophies;

/// <summary>The record of a quest that was made for one resource.</summary>
public class ResourceQuestTrophyModel : BaseQuestTrophyModel
{
    public string? resourceName;
}
